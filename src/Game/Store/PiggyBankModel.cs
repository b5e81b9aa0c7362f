using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Coins that gather with each bet until the player buys them.</summary>
public partial class PiggyBankModel
{
    /// <summary>How the bank fills, as the server last said it.</summary>
    public static PiggyBankInfo? _currentLevelInfo;

    /// <summary>The next save asks how the bank fills.</summary>
    public bool _needsTuningData = true;

    public void GotTuningData(PiggyBankInfo info)
    {
        _currentLevelInfo = info;
        _needsTuningData = false;
    }

    public bool _isDataReady;
}
