using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Shows stars and gems in their cells' corners as the reels stop, and sends them to their counters after the last.
/// </summary>
public sealed class OverlaySymbolsView : Component
{
    private const float PopTime = 0.2f, RestTime = 0.35f, LeaveTime = 0.3f;

    public Template? _star;
    public Template? _gem;

    /// <summary>Where a star or gem stands, seen from the middle of its cell.</summary>
    public Vector3 _corner;

    public SoundClip? _landSound;

    private readonly List<(Node Mark, bool IsGem)> _marks = [];
    private SlotMachine _machine = null!;

    protected override void OnCreated()
    {
        _machine = SlotMachine.instance!;
        _machine.OnReelStop += PopIn;
        _machine.OnReelsStopped += SendOff;
    }

    protected override void OnDestroyed()
    {
        _machine.OnReelStop -= PopIn;
        _machine.OnReelsStopped -= SendOff;
    }

    private void PopIn(int reelId)
    {
        var reel = ReelManagerView.instance!._reels[reelId];
        for (var row = 0; row < reel.OverlaySymbols.Length; row++)
        {
            var symbol = reel.OverlaySymbols[row];
            var isGem = symbol == SymbolValue.Tournament_Symbol;
            var template = isGem ? _gem : _star;
            if (symbol == SymbolValue.None || template == null)
                continue;
            var mark = template.Spawn(Node);
            mark.Position = reel._symbolsVisible[row].Node.Position + _corner;
            mark.LocalScale = Vector3.Zero;
            mark.ScaleTo(1, PopTime).Ease(Ease.OutBack);
            _landSound.Play();
            _marks.Add((mark, isGem));
        }
    }

    private void SendOff()
    {
        var model = _machine._model!;
        foreach (var (mark, isGem) in _marks)
        {
            // Experience for stars, points for gems; a spin never lays both.
            var share = model._lastBetAmountStarsXp / _marks.Count;
            // Outside diamond tournaments the machine itself flies all points of a spin, those of the gems among them.
            var points = model.PaysDiamonds ? share : 0;
            if (isGem)
                SpewManager.instance.OrNull()?.SpewTournamentPoints(points, amount: 0, mark, end: null,
                    onHitCb: null, creditBalance: null);
            else
                ExpManager.instance.OrNull()?.AddFakeExperienceWithSpewingStars(share, mark,
                    model.GetExpStarAmount(), minUp: 70, maxUp: 250);
            Tweens.After(this, RestTime, () => mark.ScaleTo(0, LeaveTime).Ease(Ease.InBack));
            // The mark stays, unseen, as the place from which the last stars or points start.
            mark.Destroy(3);
        }
        _marks.Clear();
    }
}
