using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The panel over the reels holds the jackpot's counter, or during free spins a count of reward symbols.
public sealed partial class UiManagerBrisbow
{
    public Node _topInfoPanel = null!;
    public BonusArea _bonusRoot = null!;

    /// <summary>Where the controls' counter is brought.</summary>
    public Node _jackpotRoot = null!;
    public Picture? _jackpotDimmedImage;

    /// <summary>Stands at the foot of the window, and tells a player whose bet is too small what it takes.</summary>
    public TextBoxProxy _jackpotDescription = null!;

    private static bool HasJackpot => TournamentDataManager.instance.OrNull()?.ProgressiveTournamentActive() == true;

    private Node? Counter => _slotMachine._uiManagerSlotMachine.OrNull()?._jackpotPos;

    public void ShowTopInfoPanel() => _topInfoPanel.Active = true;

    public void HideTopInfoPanel()
    {
        _foot.Active = false;
        _topInfoPanel.Active = false;
    }

    public void ShowJackpotArea()
    {
        ShowArea(jackpot: true);
        UpdateJackpotOverlay();
    }

    public void ShowBonusArea()
    {
        ShowArea(jackpot: false);
        _foot.Active = false;
    }

    /// <summary>Gives the panel back to the jackpot, if there is one.</summary>
    public void HideBonusArea()
    {
        if (HasJackpot)
            ShowJackpotArea();
        else
            HideTopInfoPanel();
    }

    /// <summary>Shows or hides the jackpot's description, by the bet.</summary>
    public void UpdateJackpotOverlay()
    {
        if (!GameSettings.instance._isBrisbow || !HasJackpot || !_jackpotRoot.ActiveInTree)
            return;
        _foot.Active = !TournamentDataManager.instance!.IsBettingInTournament(includeProgressive: true);
        _jackpotDescription.text = TournamentDataManager.instance.GetProggressiveDescription();
    }

    /// <summary>Shows or hides the dark shape that lies in the place of the jackpot's counter.</summary>
    public void ToggleDimmedJackpotImage(bool active) => _jackpotDimmedImage?.Enabled = active;

    /// <summary>Lets the panel swell for a moment; null while it is out of sight.</summary>
    public Tween? PunchJackpotAreaScale(float scale, float animTime) =>
        _topInfoPanel.ActiveInTree ? _topInfoPanel.PunchScale(new Vector3(scale, scale, 0), animTime) : null;

    // The counter hangs among the controls, which slide by themselves; a bonus game may borrow it.
    protected override void OnLateUpdate()
    {
        if (_jackpotRoot.ActiveInTree && !_slotMachine._inBonusGame && Counter is { } counter)
        {
            counter.Position = _jackpotRoot.Position with { Z = counter.Position.Z };
            counter.LocalScale = _topInfoPanel.LocalScale;
        }
    }

    private void ShowArea(bool jackpot)
    {
        ShowTopInfoPanel();
        _jackpotRoot.Active = jackpot;
        _bonusRoot.Node.Active = !jackpot;
        Counter?.Require<Group>().Alpha = jackpot ? 1 : 0;
    }

    private void OnBetAmountChange(double bet) => UpdateJackpotOverlay();
}
