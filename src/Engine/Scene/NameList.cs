namespace Quillmarsh.Engine;

/// <summary>Names in the order in which they were first defined, beginning with "Default".</summary>
internal sealed class NameList() : List<string>(["Default"])
{
    public void Define(ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            if (!Contains(name))
                Add(name);
    }
}
