using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class TournamentGameUiPanel
{
    // On the narrowest screen that still has the panel at its side, the reels must give way a little more.
    private const float NARROW_SCREEN = 1.6f, NARROW_OFFSET = 55, NARROW_SCALE = 0.96f;

    private const float FADE_TIME = 0.3f, SLIDE_TIME = 0.3f;

    private static readonly Vector2 BeyondEdge = new(-300, 0);

    /// <summary>How far the reels move to make room.</summary>
    public Vector2 _activeReelsOffset;

    private Vector2 _place;

    public bool _movedReels { get; private set; }

    /// <summary>Moves the reels aside, once.</summary>
    public void OffsetReels()
    {
        if (_movedReels)
            return;
        _movedReels = true;
        var offset = _activeReelsOffset;
        var scale = 1f;
        if (Brain._aspectRatio == NARROW_SCREEN)
        {
            offset.X += NARROW_OFFSET;
            scale = NARROW_SCALE;
        }
        SlotMachine.instance.OrNull()?.StandAside(offset, scale);
    }

    /// <summary>Puts the reels back.</summary>
    public void RestoreReels()
    {
        if (_movedReels)
            SlotMachine.instance.OrNull()?.StandAside(Vector2.Zero, 1);
        _movedReels = false;
    }

    /// <summary>Moves a notice that would hide the player's row above or below it.</summary>
    public static void KeepRowFree(Node notice, bool upwards)
    {
        if (instance.OrNull()?._rankingSection.PlayerRow is not { Node: { ActiveInTree: true } row })
            return;
        var room = (row.Box!.Size + notice.Box!.Size) / 2;
        var distance = notice.Position - row.Position;
        if (Math.Abs(distance.X) < room.X && Math.Abs(distance.Y) < room.Y)
            notice.Box.AnchoredPosition += new Vector2(0, (upwards ? room.Y : -room.Y) - distance.Y);
    }

    // The player goes back to the lobby, and the machine leaves with the panel.
    private void SlideOut() => SlideTo(_place + BeyondEdge, Ease.InCubic);

    private void SlideTo(Vector2 place, Ease ease)
    {
        Tween.Kill(_tournamentParent);
        _tournamentParent.MoveAnchoredTo(place, SLIDE_TIME).Ease(ease);
    }

    // A bonus game has the whole screen to itself.
    private void MakeWayForBonusGame() =>
        Node.Require<Group>().FadeTowards(SlotMachine.instance?._inBonusGame != true, FADE_TIME);
}
