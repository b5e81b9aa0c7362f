using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Conditions under a name of their own, which may build on others.</summary>
public class ReelSpinConditionBlockContainer : DataAsset
{
    public ReelSpinConditionBlock[] _conditionBlocks = [];
    public ReelSpinConditionBlockContainer[] _additionalContainers = [];

    /// <summary>The blocks of the containers that it builds on, then its own.</summary>
    public ReelSpinConditionBlock[] GetAllBlocks() =>
        [.. _additionalContainers.SelectMany(other => other.GetAllBlocks()), .. _conditionBlocks];
}
