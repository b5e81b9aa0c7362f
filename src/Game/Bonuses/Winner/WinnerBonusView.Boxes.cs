using System.Numerics;
using Quillmarsh.Engine;
using static Quillmarsh.Game.WinnerBonusModel;

namespace Quillmarsh.Game;

// Three notes grow out of the meter: what it is about, that a goal is met, and a word of comfort.
public sealed partial class WinnerBonusView
{
    private const string SPIN_TOTAL_TEXT = "$SPINTOTAL";
    private const string COIN_TOTAL_TEXT = "$COINS";
    private const string GOAL_TEXT = "$GOAL";
    private const string REWARD_TEXT = "$REWARD";
    private const float SECONDS_TO_SHOW_BOX = 15;
    private const float SECONDS_BETWEEN_REMINDERS = 240;
    private const int FIRST_LEVEL_WITHOUT_REMINDER = 6;
    private const float POP_TIME = 0.3f;
    private const float TINY = 0.01f;

    public Node _infoBox = null!;
    public Label _infoBoxText = null!;
    public Node _goalMetBox = null!;
    public Label _goalMetBoxlevelText = null!;
    public Label _goalMetInfoText = null!;
    public Node? _encourageSlider;

    private string _initialInfoBoxText = "";
    private string _initialGoalMetText = "";
    private bool _anyBoxShown;
    private double _timeBoxWasShown;
    private float _timeSinceInfoBoxShown;

    // True at first: a player who comes in near the round's end is not reminded at once.
    private bool _didForceShownInfoBox = true;

    /// <summary>A click on the meter explains it, or closes what is open.</summary>
    [Bindable]
    public void PopInfoBoxOnClick() => PopInfoBox(IsMaxLevel ? _goalMetBox : _infoBox, force: false);

    /// <summary>Lets a box grow; unless forced, an open explanation or goal is closed instead.</summary>
    public void PopInfoBox(Node box, bool force)
    {
        if (_infoBox.Active || _goalMetBox.Active)
        {
            HideBoxes();
            if (!force)
                return;
        }
        _infoBoxText.Text = Fill(_initialInfoBoxText);
        _goalMetInfoText.Text = Fill(_initialGoalMetText);
        // Meeting a goal has raised the level already.
        _goalMetBoxlevelText.SetNumber(WinnerBonusLevel - 1);
        if (box == _infoBox)
            _timeSinceInfoBoxShown = 0;
        box.Active = true;
        box.LocalScale = new Vector3(TINY);
        box.ScaleTo(1, POP_TIME).Ease(Ease.OutBack);
        _anyBoxShown = true;
        _timeBoxWasShown = Time.Now;
    }

    /// <summary>Lets all boxes shrink away.</summary>
    [Bindable]
    public void HideBoxes()
    {
        HideInfoBox(_goalMetBox);
        HideInfoBox(_infoBox);
        HideInfoBox(_encourageSlider);
        _anyBoxShown = false;
    }

    protected override void OnUpdate()
    {
        MakeWayForBonusGame();
        if (_anyBoxShown && (_bonusOff || Time.Now > _timeBoxWasShown + SECONDS_TO_SHOW_BOX))
            HideBoxes();
        else if (!_anyBoxShown && !_bonusOff)
            RemindNearEndOfRound();
    }

    private static void HideInfoBox(Node? box)
    {
        if (box?.Active == true)
            box.ScaleTo(TINY, POP_TIME).OnDone(() => box.Active = false);
    }

    private static string Fill(string text) => text
        .Replace(SPIN_TOTAL_TEXT, WinnerBonusSpinsThisRound.ToString())
        .Replace(COIN_TOTAL_TEXT, HelperMethods.ConvertToShortNumberNotation(WinnerBonusCoins))
        .Replace(GOAL_TEXT, HelperMethods.ConvertToShortNumberNotation(WinnerBonusCurrentGoal))
        .Replace(REWARD_TEXT, HelperMethods.ConvertToShortNumberNotation(WinnerBonusCurrentReward));

    private void RemindNearEndOfRound()
    {
        var played = (double)WinnerBonusSpins / WinnerBonusSpinsThisRound;
        var isNearEnd = played is > 0.8 and < 0.95;
        if (!isNearEnd)
        {
            _timeSinceInfoBoxShown = 0;
            _didForceShownInfoBox = false;
            return;
        }
        _timeSinceInfoBoxShown += Time.Delta;
        var hasJustReminded = _didForceShownInfoBox && _timeSinceInfoBoxShown <= SECONDS_BETWEEN_REMINDERS;
        if (IsMaxLevel || WinnerBonusLevel >= FIRST_LEVEL_WITHOUT_REMINDER || hasJustReminded)
            return;
        PopInfoBox(_infoBox, force: false);
        _didForceShownInfoBox = true;
    }
}
