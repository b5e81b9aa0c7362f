using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Keeps sequences that belong together in one file,
/// with the conditions they are meant for; no spin asks it.
/// </summary>
public class ReelSpinSequenceGroup : DataAsset
{
    public List<ReelSpinSequence> _sequences = [];
    public List<ReelSpinConditionBlock> _conditions = [];
}
