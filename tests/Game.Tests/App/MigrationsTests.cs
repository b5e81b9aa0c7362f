namespace Quillmarsh.Game.Tests;

public class MigrationsTests
{
    [Fact]
    public void Old_records_get_names_for_machines_and_a_capped_piggy_bank()
    {
        // DezezUzu was number 3, and there was no 12.
        var record = new PersistedData { unlockedMachines = ["3", "12", "Skyforge"], piggyBankTotal = 3e9 };
        Migrations.UpdateLastPlayedAndUnlockedThemes(record);
        Migrations.UpdateLastDayPlayed(record);
        Migrations.ResetPiggyBankToMaxInt(record);
        Assert.Equal(["DezezUzu", "Skyforge"], record.unlockedMachines.Order());
        // A day that was never set stays so.
        Assert.False(HelperMethods.IsSet(record.lastDayPlayed));
        Assert.Equal(int.MaxValue, record.piggyBankTotal);
    }
}
