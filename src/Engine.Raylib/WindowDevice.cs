/*
 * Answers for screen density, clipboard and quitting by asking the open window.
 */
using static Raylib_cs.Raylib;

namespace Quillmarsh.Engine.Raylib;

/// <summary>The player's computer as the game's window sees it.</summary>
public sealed class WindowDevice(GameWindow window, string dataFolder, string? earlierFolder = null)
    : DesktopDevice(dataFolder, earlierFolder)
{
    /// <summary>
    /// At scale 1 this is 96; a horizontal scale of 1.5 gives 144.
    /// </summary>
    public override float DotsPerInch => 96 * GetWindowScaleDPI().X;

    public override string Clipboard
    {
        get => GetClipboardText_();
        set => SetClipboardText(value);
    }

    public override void Quit() => window.Close();
}
