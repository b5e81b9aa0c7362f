using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// On a bar with little room the countdown takes turns with the offers to connect and to rate.
public partial class Bonus
{
    private const float AMOUNT_STAYS = 1.5f;

    public Node? _fbConnectObject;
    public ReviewButtonLobby? _reviewButtonLobby;

    /// <summary>Seconds of one turn.</summary>
    public float _fbToggleTime = 5;

    private float _fbToggleClock;
    private bool _showingBonus;

    /// <summary>The offer to connect has its turn.</summary>
    public bool _IsFBToggleState =>
        _fbConnectObject != null && LobbyBottomBarButtonRotator.ShouldShowFbLogin() && _fbToggleClock >= _fbToggleTime;

    /// <summary>The rating is on offer, and the last collection lies a turn back.</summary>
    public bool ShouldShowReviewButton => ReviewButtonLobby.ShouldShowButton()
        && (int)BonusModel.GetBonusTime(Brain.instance) - _fbToggleTime >= SecondsUntilNextBonus();

    /// <summary>Takes the offer to connect.</summary>
    [Bindable]
    public void ClickedFacebookButton() => LobbyBottomBar.instance.OrNull()?.ConnectToFB("bottom bar");

    protected override void OnDisabled() => _showingBonus = false;

    private void TakeTurns()
    {
        if (_fbConnectObject == null && _reviewButtonLobby == null)
            return;
        var waits = KnowsTime && !_IsBonusReady && !_CollectingBonus && !_showingBonus;
        // The offer to connect follows the countdown, and stays a second longer.
        _fbToggleClock = waits ? (_fbToggleClock + Time.Delta) % (2 * _fbToggleTime + 1) : 0;
        var connect = waits && _IsFBToggleState;
        var review = waits && !connect && _reviewButtonLobby != null && ShouldShowReviewButton;
        _fbConnectObject?.Active = connect;
        _reviewButtonLobby?.Node.Active = review;
        var isButtonsTurn = !connect && !review;
        var button = _button.Node.Require<Group>();
        button.Alpha = isButtonsTurn ? 1 : 0;
        button.BlocksPointer = isButtonsTurn;
    }

    private IEnumerator CountOnButton(double total)
    {
        _showingBonus = true;
        for (var step = 0; step <= PELLHAM_COUNT_STEPS; step++)
        {
            _button._timerText.SetNumber(total * step / PELLHAM_COUNT_STEPS);
            yield return Wait.Seconds(AudioPlayer.PELLHAM_COIN_SOUND_LENGTH);
        }
        yield return Wait.Seconds(AMOUNT_STAYS);
        _showingBonus = false;
    }
}
