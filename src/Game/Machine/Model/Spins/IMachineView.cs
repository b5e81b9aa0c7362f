namespace Quillmarsh.Game;

/// <summary>What the model needs of the machine on screen.</summary>
public interface IMachineView
{
    /// <summary>Free spins left before the current spin took one.</summary>
    int _prevNumFreeSpins { set; }

    /// <summary>The free-spin total before the current spin.</summary>
    double _lastFreeSpinPayout { set; }

    /// <summary>The reels are being edited by hand and keep their places.</summary>
    bool _editReelMode { get; }

    /// <summary>From how many bets a win is a big one.</summary>
    double BigWinMultiple { get; }

    /// <summary>The name of the running spin sequence, for reports.</summary>
    string SpinName { get; }

    /// <summary>Below this node the theme's mechanics are set.</summary>
    Engine.Node Node { get; }

    void LoadSlotMachine();

    void UnloadSlotMachine();

    /// <summary>Keeps the chosen bet for the next visit.</summary>
    void SaveData();
}
