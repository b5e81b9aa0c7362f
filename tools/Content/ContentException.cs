namespace Quillmarsh.Content;

/// <summary>A fault in a source file of the content folder.</summary>
internal sealed class ContentException(string file, string message) : Exception(message)
{
    public string File => file;
}
