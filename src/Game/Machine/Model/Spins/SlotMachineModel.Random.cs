using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineModel
{
    // Where the luck of the last board began, and the generator that repeats it.
    internal readonly MersenneTwister _luckOfBoard = new(0);
    private readonly MersenneTwister _luckAgain = new(0);

    private MersenneTwister _ownSecureRnd = new(Dice.Shared.Next());
    private MersenneTwister _ownRnd = new(Dice.Shared.Next());
    private bool _lockOwnSecureRnd, _repeatsLuck, _lastWasTrial;

    // the numbers of the spin and of the board that are being drawn
    private (int Spin, int Board) _drawn;

    /// <summary>
    /// Draws everything that decides an outcome:
    /// the server's generator once it has been seeded, or again what a replayed board drew.
    /// </summary>
    public MersenneTwister SecureRnd
    {
        get
        {
            if (_lockOwnSecureRnd)
                throw new InvalidOperationException("_secureRnd is locked, but someone tries to get it!");
            if (_repeatsLuck)
                return _luckAgain;
            return _brain?._secureRnd ?? _ownSecureRnd;
        }
    }

    /// <summary>Draws what decides nothing.</summary>
    public MersenneTwister GeneralRnd => _brain?._rnd ?? _ownRnd;

    /// <summary>Makes the spins of a model that runs alone repeatable.</summary>
    public void Seed(int seed)
    {
        _ownSecureRnd = new(seed);
        _ownRnd = new(seed);
    }

    /// <summary>Gives the next board new luck, or once more the luck of the last one.</summary>
    internal void BeginLuck(bool again)
    {
        _repeatsLuck = again;
        if (again)
            _luckAgain.Follow(_luckOfBoard);
        else
            _luckOfBoard.Follow(SecureRnd);
        // Trials belong to the spin that they are for, as does a replay.
        bool isNewSpin = !again && !_lastWasTrial;
        _drawn = (isNewSpin ? _drawn.Spin + 1 : _drawn.Spin, _drawn.Board + 1);
        _lastWasTrial = _evaluation == BoardEvaluation.Trial;
        SecureRnd.Purpose = _drawn;
    }

    private void LockSecureRnd(bool locked)
    {
        _lockOwnSecureRnd = locked;
        _brain?._lockSecureRndUsage = locked;
    }
}
