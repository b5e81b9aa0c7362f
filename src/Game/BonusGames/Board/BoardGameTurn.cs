using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The bonus of a machine with the board game: the token moves until it stops on a game. That game is played, and it alone pays.</summary>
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

    public override double PlayAlone(SlotMachineModel model)
    {
        var board = _board.Get<DezezUzuMiniGame>()!;
        while (true)
            if (board._fields[board.DrawMove(model).To]._game is { } game)
                return game.Get<MiniGameBase>()!.PlayAlone(model);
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
        BoardGameMoveLocation field;
        do
        {
            var move = board.DrawMove(SlotMachine.instance!._model!);
            yield return board.Show(move);
            field = board._fields[move.To];
            field._sound.Play();
            Announce(field._title);
            yield return Wait.Seconds(TIME_TO_READ);
        }
        while (field._game == null);

        var game = field._game.Spawn(Node, keepWorldPlace: true);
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
