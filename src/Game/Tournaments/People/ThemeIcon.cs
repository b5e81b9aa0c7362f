using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A machine's small picture from the content host; until it has come, the template's own shows.</summary>
public class ThemeIcon : QuadSpriteDownload
{
    /// <summary>Fetches the picture of that machine.</summary>
    public void Show(string? theme)
    {
        _image = Get<Picture>();
        if (theme.IsNotEmpty())
            DownloadAndReplaceInternalTextureCacheToDisk(TournamentDataManagerModel.IconFilenameForTheme(theme));
    }
}
