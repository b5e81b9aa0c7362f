using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Everything that one machine theme decides for itself.</summary>
public sealed partial class SlotMachineThemeConfig : Component
{
    public string _name = "";

    /// <summary>The theme's id in lobby, player's record and server lists.</summary>
    public string _id = "";

    /// <summary>The shared reel layout that the theme uses if it has none of its own.</summary>
    public ReelsConfig.ReelsConfiguration _reelConfigId;

    /// <summary>A reel layout for this theme alone.</summary>
    public ReelsConfig? __reelsConfig;

    /// <summary>What the theme sets up around the reels.</summary>
    public Template? _themeSpecificUIObjectPrefab;

    /// <summary>The object whose components are the theme's own rules.</summary>
    public Template? _customMechanicsContainer;

    public Symbol[] _symbols = [];

    /// <summary>The reel layout in use, the theme's own or the shared one.</summary>
    public ReelsConfig? _reelsConfig
    {
        get
        {
            var layout = __reelsConfig ?? ReelsConfigData.instance?.GetConfig(_reelConfigId);
            if (layout == null)
                Logger.LogError("Failed to get reels config");
            return layout;
        }
    }

    /// <summary>The component itself, under the name that the machine has for it.</summary>
    public SlotMachineThemeConfig _themeConfig => this;

    public Vector2 _SymbolSize { get; private set; }

    public float _ReelPadding { get; private set; }

    /// <summary>Works out the sizes; called as soon as the theme is loaded.</summary>
    public void Init()
    {
        var layout = _reelsConfig;
        _SymbolSize = _useCustomIconsSize || layout == null
            ? _customIconSize
            : new(layout._symbolWidth, layout._symbolHeight);
        // This edition's machine for narrow screens has slightly smaller cells.
        if (GameLoadingManager._tabletSlotMachine && GameSettings.instance.OrNull()?._isBrisbow == true)
            _SymbolSize += new Vector2(-0.105f, -3.5f);
        _ReelPadding = _useCustomReelPadding || layout == null ? _customReelPadding : layout._reelPadding;
    }

    /// <summary>How many lines or ways the loaded theme pays on.</summary>
    public int GetNumPaylines() => _use1024Paylines || _useIslandPays
        ? _reelsConfig?._WaysToPayLineCount ?? 0
        : SlotMachineModel.Current?._spinResolver._payLines.Count ?? 0;
}
