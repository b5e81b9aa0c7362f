using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineModel
{
    private MersenneTwister _ownSecureRnd = new(Dice.Shared.Next());
    private MersenneTwister _ownRnd = new(Dice.Shared.Next());
    private bool _lockOwnSecureRnd;

    /// <summary>Draws everything that decides an outcome: the server's generator once it has been seeded.</summary>
    public MersenneTwister SecureRnd
    {
        get
        {
            if (_lockOwnSecureRnd)
                throw new InvalidOperationException("_secureRnd is locked, but someone tries to get it!");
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

    private void LockSecureRnd(bool locked)
    {
        _lockOwnSecureRnd = locked;
        _brain?._lockSecureRndUsage = locked;
    }
}
