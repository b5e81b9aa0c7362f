using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The bonus of a machine with the board game: the token moves until it stops on a game.
/// That game is played, and it alone pays.
/// </summary>
public sealed class BoardGameTurn : MiniGameBase
{
    private const float FADE_TIME = 0.4f;
    private const float TIME_TO_READ = 1.5f;

    /// <summary>The <see cref="DezezUzuMiniGame"/> that the machine shows, for games without a screen.</summary>
    public Template _board = null!;

    /// <summary>Dims the reels, so that the eye goes to the board.</summary>
    public Group _shade = null!;

    /// <summary>Tells over the reels what happens on the board.</summary>
    public Label _title = null!;
    public Node _banner = null!;
    public string _throwText = "";

    /// <summary>The moves until the token stops on a game, and what that brings.</summary>
    private sealed record Turn(List<DezezUzuMiniGame.Move> Moves, IBonusGameResult Game) : IBonusGameResult
    {
        public double Total => Game.Total;
    }

    public override IBonusGameResult Decide(SlotMachineModel model, int plays)
    {
        var board = DezezUzuMiniGame.instance.OrNull() ?? _board.Get<DezezUzuMiniGame>()!;
        List<DezezUzuMiniGame.Move> moves = [];
        while (true)
        {
            var move = board.DrawMove(model);
            moves.Add(move);
            if (board._fields[move.To]._game is { } game)
                return new Turn(moves, game.Get<MiniGameBase>()!.Decide(model, plays));
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _shade.Alpha = 0;
    }

    protected override void StartGame() => StartRoutine(Play());

    private IEnumerator Play()
    {
        if (DezezUzuMiniGame.instance is { } board)
            yield return Hooks.KeepGoing(MoveAndPlay(board));
        else
            Logger.LogError("The machine's bonus is a turn of the board game, but it has no board.");
        Node.Destroy();
    }

    private IEnumerator MoveAndPlay(DezezUzuMiniGame board)
    {
        Announce(_throwText);
        yield return _shade.FadeTo(1, FADE_TIME);
        var turn = (Turn)Result;
        foreach (var move in turn.Moves)
        {
            yield return board.Show(move);
            var field = board._fields[move.To];
            field._sound.Play();
            Announce(field._title);
            yield return Wait.Seconds(TIME_TO_READ);
        }
        var game = board._fields[turn.Moves[^1].To]._game!.Spawn(Node, keepWorldPlace: true);
        game.Get<MiniGameBase>()!.Result = turn.Game;
        _shade.FadeTo(0, FADE_TIME);
        while (game.Exists())
            yield return null;
    }

    private void Announce(string text)
    {
        _title.Text = text;
        _banner.LocalScale = new Vector3(0.6f);
        _banner.ScaleTo(1, 0.35f).Ease(Ease.OutBack);
    }
}
