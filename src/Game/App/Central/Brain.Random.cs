namespace Quillmarsh.Game;

public partial class Brain
{
    /// <summary>Serves shuffles and cosmetic choices, and draws the daily wheel's prize.</summary>
    public MersenneTwister _rnd = null!;

    /// <summary>While set, nobody may draw from the outcome generator or replace it.</summary>
    public bool _lockSecureRndUsage;

    /// <summary>Logs each use of the outcome generator.</summary>
    public bool _debugSecureRnd;

    private MersenneTwister? m_secureRnd;

    /// <summary>
    /// Draws all that decides an outcome. The server seeds it with each tuning, so there is none before the first.
    /// </summary>
    public MersenneTwister _secureRnd
    {
        get
        {
            CheckSecureRnd("get");
            return m_secureRnd!;
        }
        set
        {
            CheckSecureRnd("set");
            m_secureRnd = value;
        }
    }

    private void CheckSecureRnd(string action)
    {
        if (_debugSecureRnd) Logger.Log($"_secureRnd: someone {action}s me");
        if (_lockSecureRndUsage)
            throw new InvalidOperationException($"_secureRnd is locked, but someone tries to {action} it!");
    }
}
