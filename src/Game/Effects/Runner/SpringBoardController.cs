using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A toadstool that throws the runner up. It goes wherever the ground carries it.</summary>
public sealed class SpringBoardController : Component
{
    private const float JumpHeight = 26;

    /// <summary>The toadstool's animator, with the trigger "Bounce".</summary>
    public Animator? _animator;

    /// <summary>How far ahead of the runner the toadstool acts.</summary>
    public int _collisionAdjustment;
    public SoundClip? _sound;

    private RunningAnimationController? _rac;
    private float _runnerXPos, _offScreenXPos;

    /// <summary>The runner has reached the toadstool.</summary>
    public bool _triggered { get; private set; }

    /// <summary>Tells the toadstool where the runner is, and where it is out of sight.</summary>
    public void Init(RunningAnimationController controller, float offScreenXPos, float runnerXPos)
    {
        _rac = controller;
        _offScreenXPos = offScreenXPos;
        _runnerXPos = runnerXPos + _collisionAdjustment;
    }

    protected override void OnUpdate()
    {
        if (_rac == null)
            return;
        if (!_triggered && Node.Position.X < _runnerXPos)
        {
            _triggered = true;
            _rac.Jump(highJump: true, JumpHeight);
            _animator?.SetTrigger("Bounce");
            _sound.Play();
        }
        if (Node.Position.X < _offScreenXPos)
            Node.Destroy();
    }
}
