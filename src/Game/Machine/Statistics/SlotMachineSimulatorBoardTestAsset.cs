/*
 * Keeps a theme's test boards in the order AddTest receives them; equal boards are not merged.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The kept boards of one theme.</summary>
public sealed class SlotMachineSimulatorBoardTestAsset : DataAsset
{
    public string _themeId = "";
    public List<SlotMachineSimulatorBoardTest> _tests = [];

    public void AddTest(SlotMachineSimulatorBoardTest test) => _tests.Add(test);
}
