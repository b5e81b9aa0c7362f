/*
 * Completes DesktopDevice for tests with a clipboard in memory and a Quit that does nothing.
 */
namespace Quillmarsh.Engine.Tests;

/// <summary>A desktop without a window.</summary>
internal sealed class Computer(string folder) : DesktopDevice(folder)
{
    public override float DotsPerInch => 96;
    public override string Clipboard { get; set; } = "";

    public override void Quit()
    {
    }
}
