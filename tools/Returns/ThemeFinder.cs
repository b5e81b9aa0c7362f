using Quillmarsh.Engine;
using Quillmarsh.Game;

namespace Quillmarsh.Returns;

/// <summary>Finds the theme that the command line names, or makes one of a file that describes a machine.</summary>
internal static class ThemeFinder
{
    public static SlotMachineThemeConfig? Find(Options options)
    {
        if (!File.Exists(options.Theme))
            return LoneMachine.FindTheme(options.Theme);
        return new()
        {
            _id = Path.GetFileNameWithoutExtension(options.Theme),
            _reelConfigId = options.Layout,
            _tuningConfig = new TextAsset(File.ReadAllText(options.Theme)),
            _use1024Paylines = options.Pay == PayWay.Ways,
            _useIslandPays = options.Pay == PayWay.Islands,
        };
    }
}
