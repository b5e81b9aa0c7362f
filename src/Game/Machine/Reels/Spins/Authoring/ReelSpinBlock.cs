using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A stretch of movement that many sequences share.</summary>
public class ReelSpinBlock : DataAsset
{
    public float _time;
    public ReelSpinMovement _movement;
    public ReelSpinVFXConfiguration[] _vfxConfigs = [];
    public ReelSpinSFX[] _sfx = [];

    /// <summary>The reel jumps when the block starts.</summary>
    public bool _cut;

    /// <summary>
    /// Seconds into the block at which the reel jumps;
    /// more than the block lasts asks for a random moment.
    /// </summary>
    public float _cutTime;

    /// <summary>The theme's time counts instead of the block's, if it has one.</summary>
    public bool _useThemeSpecificOverride;

    /// <summary>Speed and shape for this block alone.</summary>
    public ReelSpinMovementConfiguration? _configOverride;

    public bool HasCut() => _cut || _cutTime > 0;
}
