/*
 * Slides the bet plate up by 80 and fades in the controls when BetPanel calls Open, and reverses
 * both on Close. The tweens carry this panel as Id, by which BetPanel kills them before each turn.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A bet plate that slides up and makes room for more controls.</summary>
public sealed class BetExpandingUI : BetPanel
{
    private const float RISE = 80, FADE_IN = 0.5f;

    public Group _expandedCanvas = null!;

    private Vector2 _mainPanelInitPos;

    protected override void OnStart()
    {
        // Both moves aim from this stored place, so a turn halfway adds no drift.
        _mainPanelInitPos = _mainPanel.AddBox().AnchoredPosition;
        _expandedCanvas.Node.Active = false;
        _expandedCanvas.Alpha = 0;
    }

    protected override void Open()
    {
        _expandedCanvas.Node.Active = true;
        _expandedCanvas.Alpha = 0;
        _mainPanel.MoveAnchoredTo(_mainPanelInitPos + new Vector2(0, RISE), MOVE_TIME).Ease(Ease.InCirc).Id(this);
        _expandedCanvas.FadeTo(1, FADE_IN).Id(this);
    }

    protected override void Close()
    {
        _mainPanel.MoveAnchoredTo(_mainPanelInitPos, MOVE_TIME).Ease(Ease.InCirc).Id(this);
        _expandedCanvas.FadeTo(0, MOVE_TIME).Id(this).OnDone(() => _expandedCanvas.Node.Active = false);
    }
}
