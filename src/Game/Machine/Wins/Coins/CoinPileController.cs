using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Throws a burst of coins that the balance draws in.</summary>
public class CoinPileController : Component
{
    /// <summary>The pause between the reels' last stop and the burst.</summary>
    public float _delayTime = 0.6f;

    /// <summary>A burst somewhere on the screen, on a sorting layer; power 0 to 1.</summary>
    public void Explode(float power, Vector3 position, string layer)
    {
    }

    /// <summary>A burst at the machine's own place.</summary>
    public void Explode(float power, string layer)
    {
    }

    /// <summary>Where the coins fly.</summary>
    public void SetTarget(Vector3 position)
    {
    }
}
