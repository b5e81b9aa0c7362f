using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;
using static Quillmarsh.Game.BoardGameMoveLocation;

namespace Quillmarsh.Game;

/// <summary>
/// The board game beside the reels: a ring of fields, a die, and a token whose place the record keeps.
/// A <see cref="BoardGameTurn"/> moves it.
/// </summary>
public sealed class DezezUzuMiniGame : Component
{
    private const int FACES = 6;
    private const int TUMBLES = 8;
    private const float TUMBLE_TIME = 0.1f;
    private const float HOP_TIME = 0.34f;
    private const float HOP_HEIGHT = 30;

    public static DezezUzuMiniGame? instance;

    /// <summary>The next move ends on the nearest field of this kind.</summary>
    public BOARD_GAME_MOVE_TYPES _dbgForceType;

    /// <summary>The next move ends on the jackpot's field.</summary>
    public bool _testJackpotGame;

    /// <summary>The fields in the token's order. It begins on the first, which holds the jackpot game.</summary>
    public BoardGameMoveLocation[] _fields = [];

    /// <summary>The figure on the fields. Its clip "cheer" greets a bonus symbol and the end of a move.</summary>
    public Animator _token = null!;
    public Picture _die = null!;
    public Sprite[] _dieFaces = [];
    public SoundClip? _throwSound;

    /// <summary>Emblems that light with the bonus symbols of a spin, unless the machine has such elsewhere.</summary>
    public TripleJackpotSymbolEffect? _tripleSymbolEffect;

    /// <summary>One sound for each step of a move.</summary>
    public SoundClip[] _hopSounds = [];

    /// <summary>A throw of the die, and the number of the field on which it ends.</summary>
    public readonly record struct Move(int Steps, int To);

    /// <summary>The number of the field on which the token stands.</summary>
    public int PlaceOfToken(SlotMachineModel model)
    {
        var kept = model._data.genericKeyValueCollection.GetValueOrDefault(KeyOf(model));
        var isField = int.TryParse(kept, out var place) && place >= 0 && place < _fields.Length;
        return isField ? place : 0;
    }

    /// <summary>Throws the die and notes the token's new place in the record.</summary>
    public Move DrawMove(SlotMachineModel model)
    {
        var from = PlaceOfToken(model);
        var steps = ForcedSteps(from) ?? model.SecureRnd.Range(0, FACES) + 1;
        _dbgForceType = BOARD_GAME_MOVE_TYPES.NOT_SET;
        _testJackpotGame = false;
        var to = (from + steps) % _fields.Length;
        model._data.genericKeyValueCollection.Set(KeyOf(model), to);
        // A forced move may be longer than the die can show.
        return new(Math.Min(steps, FACES), to);
    }

    /// <summary>
    /// Lets the die tumble and the token hop.
    /// When a forced move is longer than the die can show, the first hop covers the rest.
    /// </summary>
    public IEnumerator Show(Move move)
    {
        yield return Tumble(move.Steps);
        for (var step = 1; step <= move.Steps; step++)
        {
            var place = (move.To - move.Steps + step + _fields.Length) % _fields.Length;
            var field = _fields[place].Node;
            yield return _token.Node.HopLocalTo(TokenOn(field), HOP_HEIGHT, HOP_TIME);
            _hopSounds.ElementAtOrDefault(step - 1).Play();
            field.PunchScale(new Vector3(step == move.Steps ? 0.4f : -0.15f), 0.3f);
        }
        _token.Play("cheer");
    }

    protected override void OnCreated()
    {
        instance = this;
        SlotMachine.instance?.OnReelStop += GreetBonus;
    }

    protected override void OnStart()
    {
        var model = SlotMachine.instance?._model;
        var place = model == null ? 0 : PlaceOfToken(model);
        _token.Node.LocalPosition = TokenOn(_fields[place].Node);
    }

    protected override void OnDestroyed()
    {
        SlotMachine.instance?.OnReelStop -= GreetBonus;
        if (instance == this)
            instance = null;
    }

    private static string KeyOf(SlotMachineModel model) => "board_game_place_" + model._themeConfig!._id;

    private int? ForcedSteps(int from)
    {
        if (_testJackpotGame)
            return _fields.Length - from;
        if (_dbgForceType == BOARD_GAME_MOVE_TYPES.NOT_SET)
            return null;
        for (var steps = 1; steps <= _fields.Length; steps++)
            if (_fields[(from + steps) % _fields.Length]._type == _dbgForceType)
                return steps;
        return null;
    }

    private Vector3 TokenOn(Node field) => field.LocalPosition with { Z = _token.Node.LocalPosition.Z };

    private void GreetBonus(int reel)
    {
        var machine = SlotMachine.instance!;
        var cells = machine._model!._symbolCollectionManagerModel._finalBoard[reel];
        if (!Array.Exists(cells, cell => cell._symbolValue == SymbolValue.Hi_Bonus))
            return;
        _token.Play("cheer");
        machine._tripleJackpotEffect = machine._tripleJackpotEffect.OrNull() ?? _tripleSymbolEffect;
        machine._tripleJackpotEffect?.Animate();
    }

    private IEnumerator Tumble(int pips)
    {
        _throwSound.Play();
        _die.Node.LocalAngle = 0;
        _die.Node.TurnTo(-720, TUMBLES * TUMBLE_TIME).Ease(Ease.OutQuad);
        _die.Node.PunchScale(new Vector3(0.7f), TUMBLES * TUMBLE_TIME);
        // Another face with each tumble, and at last the thrown one.
        for (var left = TUMBLES; left >= 0; left--)
        {
            _die.Sprite = _dieFaces[(pips - 1 + left * 5) % FACES];
            yield return Wait.Seconds(left > 0 ? TUMBLE_TIME : 0.5f);
        }
    }
}
