using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The geometry that all machines of one reel layout share.</summary>
public sealed class ReelsConfig
{
    public enum ReelsConfiguration
    {
        Config3x5 = 0,
        Config4x5 = 1,
        Config23432 = 2,
        Config3x3 = 3,
        Config3x5_3D = 4,
        Config3x5_FerrisWheel = 5,
        Config3x5_Vesko = 6,
    }

    public ReelsConfiguration _config;
    public Template? _reelPrefab;
    public Template? _symbolPrefab;

    /// <summary>The views for narrow screens; the others serve where these are missing.</summary>
    public Template? _reelPrefabTablet;
    public Template? _symbolPrefabTablet;
    public float _symbolWidth;
    public float _symbolHeight;
    public float _reelPadding;

    /// <summary>Movements of this layout in place of the shared ones.</summary>
    public ReelSpinMovementConfiguration[] _overrideMovementConfigs = [];
    public Reel[] _reels = [];

    /// <summary>What else stands on machines of this layout.</summary>
    public Template? _slotMachineExtras;
    public Template? _slotMachineExtrasTablet;
    public Vector3 _reelsOffset;

    public int _NumReels { get; private set; }

    /// <summary>How many ways a board of this layout can be crossed from left to right.</summary>
    public int _WaysToPayLineCount { get; private set; }

    public Template? _ReelPrefab { get; private set; }

    public Template? _SymbolPrefab { get; private set; }

    public Template? _SlotMachineExtras { get; private set; }

    /// <summary>Works out the counts that follow from the reels, and which views this screen needs.</summary>
    public void Init()
    {
        _NumReels = _reels.Length;
        _WaysToPayLineCount = 1;
        foreach (var reel in _reels)
        {
            reel.Init();
            _WaysToPayLineCount *= reel._numSymbolsVisible;
        }
        bool narrow = GameLoadingManager._tabletSlotMachine;
        _ReelPrefab = (narrow ? _reelPrefabTablet : null) ?? _reelPrefab;
        _SymbolPrefab = (narrow ? _symbolPrefabTablet : null) ?? _symbolPrefab;
        _SlotMachineExtras = (narrow ? _slotMachineExtrasTablet : null) ?? _slotMachineExtras;
    }

    /// <summary>One reel's rows.</summary>
    public sealed class Reel
    {
        public int _numSymbolsVisible;

        /// <summary>A layout's file may state it, but the rows above are always as many as those below.</summary>
        public int _extraSymbolsTop;
        public int _extraSymbolsBot;

        public int _NumSymbolsVisible => _numSymbolsVisible;

        /// <summary>Rows kept above the window.</summary>
        public int _ExtraSymbolsTop => _extraSymbolsBot;

        public int _ExtraSymbolsBot => _extraSymbolsBot;

        public int _NumTotalSymbols { get; private set; }

        /// <summary>How many rows lie above the middle of the window.</summary>
        public float _CenterOffset { get; private set; }

        public void Init()
        {
            _NumTotalSymbols = _numSymbolsVisible + 2 * _extraSymbolsBot;
            _CenterOffset = _numSymbolsVisible * 0.5f + _extraSymbolsBot;
        }
    }
}
