namespace Quillmarsh.Game;

public enum SlotMachineBonusGameType
{
    OldBonus = 0,
    Pachinko = 1,
    WhackAMole = 2,
    DezezUzu = 3,
    ProgressivePick = 4,
    GenericMinigame = 5,
    Wheel = 6,
}
