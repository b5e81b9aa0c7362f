using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The lobby's offer to rate the game; a wave runs through its stars.</summary>
public sealed class ReviewButtonLobby : Component
{
    public Node[] _stars = [];
    public float _starScaleMax = 0.4f;
    public float _starScaleUpAnimTime = 0.4f;

    /// <summary>Seconds between two waves.</summary>
    public float _cycleTime = 3;

    private float _time;

    /// <summary>A rating is wanted, this build has none, and the player has seen a machine.</summary>
    public static bool ShouldShowButton()
    {
        if (!ReviewScreen.IsWanted)
            return false;
        var record = DataPersister.instance._data!;
        var log = DataPersister.instance._log!;
        var hasSeenMachine = record.numSessions != 1 || log.lastSlotMachine.IsNotEmpty();
        return hasSeenMachine && record.lastReviewAppVersion != AppVersion.buildDateInt;
    }

    /// <summary>Opens the rating.</summary>
    [Bindable]
    public void OpenReviewScreen()
    {
        if (UiManager.IsInLobby())
            UiManager.instance.ShowReviewScreen(popUpReview: true, delay: 0);
    }

    protected override void OnEnabled() => _time = 0;

    // Reckoned and not tweened: the lobby at rest allocates nothing.
    protected override void OnUpdate()
    {
        var waveTime = _stars.Length * _starScaleUpAnimTime / 2;
        _time = (_time + Time.Delta) % (waveTime + _cycleTime);
        for (var i = 0; i < _stars.Length; i++)
        {
            // Each star begins when the one before it is half way.
            var share = Math.Clamp(_time / _starScaleUpAnimTime - i / 2f, 0, 1);
            var size = 1 + _starScaleMax * MathF.Sin(MathF.PI * share);
            _stars[i].LocalScale = new Vector3(size, size, 1);
        }
    }
}
