namespace Quillmarsh.Engine;

/// <summary>The words that content may fill a text with. Any other is reported where it stands.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class OneOfAttribute(params string[] words) : Attribute
{
    public IReadOnlyList<string> Words => words;
}
