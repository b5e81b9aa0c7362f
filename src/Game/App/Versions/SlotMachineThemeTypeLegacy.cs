namespace Quillmarsh.Game;

/// <summary>The numbers by which old records name machines.</summary>
public enum SlotMachineThemeTypeLegacy
{
    Ambercourt = 0,
    Tidewhistle = 1,
    InspectorVane = 2,
    DezezUzu = 3,
    TeacupGarden = 4,
    RoundKeep = 5,
    GoldenLanterns = 6,
    Highplains = 7,
    Skyforge = 8,
    Nightmanor = 9,
    Copperroad = 10,
    Farshore = 11,
}
