namespace Quillmarsh.Engine;

/// <summary>A record of content that all its readers share: settings, tables, lists. Its file names its type.</summary>
public abstract class DataAsset
{
    /// <summary>The file's name without ending.</summary>
    public string Name { get; set; } = "";

    /// <summary>Runs once after the fields are filled.</summary>
    protected internal virtual void OnLoaded()
    {
    }
}

/// <summary>A text file of content.</summary>
public sealed class TextAsset(string text, string file = "")
{
    /// <summary>The file's path below the content folder.</summary>
    public string File { get; } = file;

    public string Text { get; } = text;
}
