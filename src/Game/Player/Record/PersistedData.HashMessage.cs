/*
 * Builds the text from which a record's hash is made. GetHashMessage runs four steps in a fixed
 * order, all appending to one static builder, so one call must end before another begins. The
 * first two steps write their values whether set or not, divided by commas; the third writes
 * without commas, and the last puts a comma before each value that is set. A value skipped as
 * unset leaves no trace in the text.
 */
using System.Globalization;
using System.Text;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class PersistedData
{
    private static StringBuilder _text = new();

    /// <summary>Set while an old file is checked: its hash holds every decimal of the amounts.</summary>
    internal bool _hashesExactAmounts;

    // Saved records carry the hash of this text, so its order and its commas stay as they are.
    public override string GetHashMessage()
    {
        _text.Clear();
        AddIdentity();
        AddCounters();
        AddUnseparated();
        AddOptional();
        return _text.ToString();
    }

    private void AddIdentity()
    {
        _text.Append(guid).Append(',').Append(versionNumber).Append(',').AppendSpecial(updateDate).Append(',')
            .Append(platform).Append(',').Append(fbUserId).Append(',').AppendSpecial(startedDate).Append(',')
            .AppendSpecial(createdDate).Append(',').Append(numSessions).Append(',').Append(numActions).Append(',')
            .Append(numSpins).Append(',').Append(Amount(xpAmount)).Append(',').Append(xpLevel).Append(',')
            .Append(Amount(numCoins)).Append(',').Append(Amount(numCoinsEver)).Append(',')
            .AppendSpecial(completedObjectives, convertToSortedList: false).Append(',')
            .AppendSpecial(purchasedSkus).Append(',');
    }

    /// <summary>
    /// Starts without a comma because AddIdentity ends with one, and ends without one, so the
    /// values of AddUnseparated follow deviceId directly.
    /// </summary>
    private void AddCounters()
    {
        _text.Append(numPurchases).Append(',').Append(numFriends).Append(',').Append(music).Append(',')
            .Append(sounds).Append(',').AppendSpecial(bct).Append(',').Append(bonusGamesPlayed).Append(',')
            .Append(scatterMatches).Append(',').Append(bigWins).Append(',')
            .AppendSpecial(claimedGifts).Append(',').Append(gameVersion).Append(',').Append(deviceId);
    }

    /// <summary>
    /// The three coin amounts are written even at zero: 500, 200 and 100 give "500200100". The
    /// numbers after them appear only when set, and bonusWheelSpinResult counts when negative too.
    /// </summary>
    private void AddUnseparated()
    {
        if (HelperMethods.IsSet(lastDayPlayed))
            _text.AppendSpecial(lastDayPlayed).Append(daysPlayedInARow);
        if (shady)
            _text.Append(true);
        _text.AppendSpecial(iapReceipts).AppendSpecial(timedActivityCounts)
            .AppendSpecial(owedSkus, convertToSortedList: false)
            .Append(Amount(totalCoinsBet)).Append(Amount(maxCoinsToday)).Append(Amount(maxCoinsYesterday));
        if (bonusWheelSpinResult != 0)
            _text.Append(bonusWheelSpinResult);
        if (prizeWheelSpins > 0)
            _text.Append(prizeWheelSpins);
        if (iapRIdx > 0)
            _text.Append(iapRIdx);
        if (maxCoinsEver > 0)
            _text.Append(Amount(maxCoinsEver));
        if (lastReviewAppVersion > 0)
            _text.Append(lastReviewAppVersion);
    }

    private void AddOptional()
    {
        if (sentGiftDates != null)
            _text.Append(',').AppendSpecial(sentGiftDates);
        if (sentGiftKeys != null)
            _text.Append(',').AppendSpecial(sentGiftKeys);
        if (claimedGiftDates != null)
            _text.Append(',').AppendSpecial(claimedGiftDates);
        if (claimedGiftKeys != null)
            _text.Append(',').AppendSpecial(claimedGiftKeys);
        if (snFriendInvites > 0)
            _text.Append(',').Append(snFriendInvites);
        if (!string.IsNullOrEmpty(pendingClientGifts))
            _text.Append(',').Append(pendingClientGifts);
        if (!string.IsNullOrEmpty(lastAdId))
            _text.Append(',').Append(lastAdId);
        if (clawbackData is { Count: > 0 })
            _text.Append(',').AppendSpecial(clawbackData);
        if (vipPoints > 0)
            _text.Append(',').Append(WireText.Short(vipPoints));
        // The dates go in by this order alone; nothing in the text tells which of the three were
        // set.
        ReadOnlySpan<DateTime> dates = [lastPurchaseDate, lastVipDecayAppliedDate, vipAllThemesUnlockStart];
        foreach (var date in dates)
            if (HelperMethods.IsSet(date))
                _text.Append(',').AppendSpecial(date);
        if (vipAllThemesUnlockHours > 0)
            _text.Append(',').Append(vipAllThemesUnlockHours);
        // Math.Round takes halves to the even number, so 2.5 keys are written as 2 and 3.5 as 4.
        // Calling Whole directly keeps this rounding even when _hashesExactAmounts is set.
        if (keyCount > 0)
            _text.Append(',').Append(Whole(Math.Round(keyCount)));
        // Read without a null check, so a record whose file left the set out needs FillGaps first.
        if (unlockedMachines.Count > 0)
            _text.Append(',').AppendSpecial(unlockedMachines, convertToSortedList: false);
        if (!string.IsNullOrEmpty(gameId))
            _text.Append(',').Append(gameId);
    }

    /// <summary>
    /// For 1234.56 this gives "1234.56" while an old file is checked and "1235" otherwise. The
    /// invariant culture keeps the text the same whatever the device's language.
    /// </summary>
    private string Amount(double amount) =>
        _hashesExactAmounts ? amount.ToString("r", CultureInfo.InvariantCulture) : Whole(amount);

    private static string Whole(double amount) => amount.ToString("F0", CultureInfo.InvariantCulture);
}
