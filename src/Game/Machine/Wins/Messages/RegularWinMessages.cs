using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Pops up what a small win has brought, and a word of praise.</summary>
public partial class RegularWinMessages : Component
{
    private const float RISE_TIME = 2;

    public static RegularWinMessages? instance;

    public Template? _winAmountPrefab;

    /// <summary>From the balance's number to where its pop-ups end, so that they don't cover it.</summary>
    public Vector3 _offsetFromBalance;

    /// <summary>"+amount" at the balance in the top bar.</summary>
    public void ShowWinAmount(double amount, float particleDestroyTime, float destroyTime)
    {
        if (LobbyTopBar.instance.OrNull()?._creditBalance?._textBox is { } number)
            ShowWinAmount(amount, number.Node.Position + _offsetFromBalance, particleDestroyTime, destroyTime);
    }

    /// <summary>"+amount" that rises to a place.</summary>
    public void ShowWinAmount(double amount, Vector3 spawnPosition, float particleDestroyTime, float destroyTime) =>
        ShowWinAmount(amount, spawnPosition, new Vector3(0, -200, 0), particleDestroyTime, destroyTime);

    /// <summary>"+amount" that comes to a place from somewhere near it.</summary>
    public void ShowWinAmount(double amount, Vector3 spawnPosition, Vector3 delta,
        float particleDestroyTime, float destroyTime)
    {
        if (_winAmountPrefab?.Spawn().Get<WinAmountPopup>() is not { } popup)
            return;
        popup.Show(amount, RISE_TIME, particleDestroyTime);
        popup.Node.Position = spawnPosition + delta;
        popup.Node.MoveTo(spawnPosition, RISE_TIME).Ease(Ease.OutCubic);
        popup.Node.Destroy(RISE_TIME + destroyTime);
    }

    protected override void OnCreated()
    {
        instance = this;
        PrepareWord();
    }
}
