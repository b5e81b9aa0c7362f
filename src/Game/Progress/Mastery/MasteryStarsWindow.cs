/*
 * Fills a full-screen window once, in OnStart, from what MasteryStarsModel holds for the loaded
 * machine. The count of earned stars doubles as the index of the next goal, which sets the task,
 * bar and reward. Once the goals are met, the same controls show a finished state.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The stars of the machine on screen, and what the next one takes and brings.</summary>
public class MasteryStarsWindow : FullScreenWindow
{
    public Picture _card = null!;
    public MasteryStarsView _plate = null!;
    public Label _count = null!;
    public MasteryGoalView[] _goals = [];

    public Label _heading = null!;
    public Label _task = null!;
    public ProgressBarControlBase _bar = null!;
    public Label _barText = null!;
    public Node _rewardRow = null!;
    public Label _reward = null!;

    protected override void OnStart()
    {
        var theme = SlotMachine.instance.OrNull()?._themeId ?? "";
        var goals = MasteryStarsModel.Goals;
        var earned = MasteryStarsModel.GetStars(theme);
        var best = MasteryStarsModel.GetHighestWin(theme);
        _card.Sprite = ResourcesHelper.LoadPoster(theme);
        _card.Enabled = _card.Sprite != null;
        _plate.SetUpLobbyCardPrefab(theme);
        _count.Text = $"{earned} of {goals.Count} stars";
        // Slots beyond the table's goals are hidden; goals beyond the slots get no view but still
        // count in the total above.
        for (var i = 0; i < _goals.Length; i++)
        {
            var hasGoal = i < goals.Count;
            _goals[i].Node.Active = hasGoal;
            if (hasGoal)
                _goals[i].Set(goals[i].Win, i, earned);
        }

        // Guards goals[earned] below: with 5 goals and 2 stars the next is goals[2], while with 5
        // stars, or an empty table, no goal is read.
        var isMastered = earned >= goals.Count;
        var win = isMastered ? best : goals[earned].Win;
        var coins = isMastered ? 0 : goals[earned].Coins;
        _heading.Text = isMastered ? "MASTERED" : "NEXT STAR";
        _task.Text = isMastered
            ? "Every star of this machine is yours."
            : $"Win {win:N0} in one spin or one round of free spins.";
        _bar.SetValue(isMastered ? 1 : (float)(best / win), immediate: false);
        _barText.SetNumber(best, "best so far ");
        _rewardRow.Active = !isMastered;
        _reward.SetNumber(coins);
        base.OnStart();
    }
}
