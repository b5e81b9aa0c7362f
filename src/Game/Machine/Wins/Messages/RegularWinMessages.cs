using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Pops up what a small win has brought, and now and then a word of praise.</summary>
public partial class RegularWinMessages : Component
{
    public static RegularWinMessages? instance;

    /// <summary>"+amount" at the balance in the top bar.</summary>
    public void ShowWinAmount(double amount, float particleDestroyTime, float destroyTime)
    {
    }

    /// <summary>"+amount" that rises to a place.</summary>
    public void ShowWinAmount(double amount, Vector3 spawnPosition, float particleDestroyTime, float destroyTime) =>
        ShowWinAmount(amount, spawnPosition, new Vector3(0, -200, 0), particleDestroyTime, destroyTime);

    /// <summary>"+amount" that comes to a place from somewhere near it.</summary>
    public void ShowWinAmount(double amount, Vector3 spawnPosition, Vector3 delta, float particleDestroyTime, float destroyTime)
    {
    }

    /// <summary>One word of praise.</summary>
    public void ShowRandom()
    {
    }

    protected override void OnCreated() => instance = this;
}
