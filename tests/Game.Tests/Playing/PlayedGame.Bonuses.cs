using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    /// <summary>
    /// False takes the windows of inbox, mystery gift, winner bonus, rating and bonus prompt out of the edition, so
    /// that none comes unasked.
    /// </summary>
    public bool HasBonuses { get; set; }

    /// <summary>The daily bonus is the chest of the other editions, not the wheel.</summary>
    public bool HasDailyChest { get; init; }

    /// <summary>Lays a gift into the player's box on the server.</summary>
    public void LayOutGift(string id, TreasurePrizeType prize, ulong quantity, string words = "",
        string? sender = null)
    {
        var gift = new FreeGifts
        {
            guid = Record.guid,
            giftGuid = id,
            prizeId = (int)prize,
            quantity = quantity,
            giftDescription = words,
            senderSnId = sender,
        };
        OnServer("INSERT INTO gifts (guid, gift_guid, json) VALUES ($guid, $id, $json)",
            ("$guid", Record.guid), ("$id", id), ("$json", Json.Write(gift)));
    }

    /// <summary>Lets the game ask for its gifts now, without the usual wait of up to ten minutes.</summary>
    public void AskForGifts()
    {
        RemoteSaves.instance!._nextGiftCheckTime = 0;
        DataPersister.instance.SaveData(forceUploadSave: true);
    }

    /// <summary>Spins the daily wheel that is open or on its way, and answers the coins that were drawn.</summary>
    public double SpinDailyWheel()
    {
        var window = Window<DailyWheelWindow>();
        Until(() => window._wheel.CanSpin);
        Wait(0.5);
        Click("SPIN");
        See("COLLECT");
        Wait(0.6);
        return DailyGiftController.instance!._totalBonus;
    }

    private void ChooseBonuses()
    {
        var edition = Assets.TryLoad<PrefabFootprintConfig>($"{_edition}-footprint".ToLowerInvariant())
            ?? Assets.Load<PrefabFootprintConfig>("footprint")!;
        if (!HasBonuses)
        {
            edition.giftBox = "";
            edition.mysteryGiftWindow = "";
            edition.mysteryGiftNotif = "";
            edition.winnerBonusWindow = "";
            edition.rateUs = "";
            edition.hourlyBonusPopup = "";
        }
        if (HasDailyChest)
        {
            edition.dailyBonus = "daily-bonus";
            Assets.Load<GameSettingsAsset>("game-settings-target")!._useDailyWheel._value = false;
        }
    }
}
