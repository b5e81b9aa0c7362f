using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>How the coins of a bonus reach the player.</summary>
public static class BonusCoins
{
    /// <summary>Seconds for which coins set out.</summary>
    public const float SPEW_TIME = 2;

    /// <summary>The daily chest counts into the balance, and no coins fly.</summary>
    public static bool HasPellhamLook => GameSettings.instance?._isPlainPellham == true;

    /// <summary>A multiplier with the decimals that it has.</summary>
    public static string Times(double multiplier) => FormattableString.Invariant($"{multiplier:0.##}x");

    /// <summary>Puts the coins into the record at once; the balance on the screen follows as they land.</summary>
    public static void Spew(double amount, Node from, Vector3 offset, float seconds = SPEW_TIME)
    {
        Brain.instance._credits!.AddCredits(amount, addToView: false, CreditBalanceModel.Giver.SlotMachineWin);
        SpewManager.instance!.SpewCoinsLoop(seconds, from, offset, CreditBalance.instanceTotalCredits,
            Vector3.Zero, amount, forceNonPellham: true);
    }

    /// <summary>Tells the game server's statistics of a collected bonus.</summary>
    public static void Report(TrackingEventType bonus, double amount, int daysInARow = 0) =>
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.collect, bonus)
        {
            coin_source = (ulong)amount,
            val = daysInARow,
        }, sendToOurTrackingSystem: true);

    /// <summary>Whoever cannot wait for the next bonus is offered the store; reports say what sent him.</summary>
    public static void OfferStore(Node from, string sentBy)
    {
        UiManager.instance.ShowIAPScreen(from, fromOutOfCoins: false, fromPromo: false);
        IAPScreen._refer = sentBy;
    }
}
