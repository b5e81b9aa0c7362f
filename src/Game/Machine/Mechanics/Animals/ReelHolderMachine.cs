using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows the animals in their boxes, and hangs the reels on an animator that the bonus game drives.</summary>
public sealed class ReelHolderMachine : Component
{
    private const double SecondsForArrival = 0.8;

    public AnimalContainer[] _animalContainers = [];
    public Sprite[] _animalSprites = [];

    /// <summary>What the reels hang on; its animator has the triggers "BonusGameStart" and "BonusGameEnd".</summary>
    public Template? _reelsHolderAnimatorController;

    /// <summary>The frame and the boxes, which go wherever the reels go.</summary>
    public Node? _cabinet;

    /// <summary>
    /// How far the cabinet and the panels beside it reach to the right of the reels' middle. On a narrower screen all
    /// moves left.
    /// </summary>
    public float _reach;
    public SoundClip? _allBoxesSound;

    private SlotMachine _slotMachine = null!;
    private CustomVeskoSpins? _customVeskoSpins;
    private Node _reelsHolder = null!;
    private Node? _animator;
    private AnimalData? _newAnimal;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance!;
        _reelsHolder = _slotMachine._reelsHolder!;
        _customVeskoSpins = _slotMachine._model!.GetCustomMechanics<CustomVeskoSpins>();
        _customVeskoSpins?.OnNewAnimalCaptured += Expect;
        _slotMachine.OnAfterSpinResultCalculation += FillLastBox;
        _slotMachine.OnPayout += ShowNewAnimal;
        _slotMachine.OnEndMinigame += ClearBoxes;

        _animator = _reelsHolderAnimatorController!.Spawn(_reelsHolder.Parent);
        _reelsHolder.SetParent(_animator);
        _slotMachine._reelHolderAnimator = _animator.Get<Animator>();
        _cabinet?.SetParent(_reelsHolder);
        var roomToSpare = CameraLocator.instance!._reels!.WorldRect.Width / 2 - _reach;
        _animator.LocalPosition = new Vector3(Math.Min(0, roomToSpare), 0, 0);
    }

    protected override void OnDestroyed()
    {
        _customVeskoSpins?.OnNewAnimalCaptured -= Expect;
        _slotMachine.OnAfterSpinResultCalculation -= FillLastBox;
        _slotMachine.OnPayout -= ShowNewAnimal;
        _slotMachine.OnEndMinigame -= ClearBoxes;
        _slotMachine._reelHolderAnimator = null;
        _cabinet.DestroyNow();
        // The animator may have carried the reels off; the next machine needs them at home.
        if (_reelsHolder.Exists() && _animator.Exists())
            _reelsHolder.SetParent(_animator.Parent, keepWorldPlace: false);
        _animator.Destroy();
    }

    private void Expect(AnimalData animal) => _newAnimal = animal;

    // The bonus game comes before the payout, and the player should see what has brought it.
    private void FillLastBox(List<PaylineResult> results, SpinResultSummary summary)
    {
        if (summary._minigamePlays <= 0 || _newAnimal == null)
            return;
        ShowNewAnimal();
        StartRoutine(Rejoice());
    }

    private IEnumerator Rejoice()
    {
        yield return Wait.Seconds(SecondsForArrival);
        _allBoxesSound.Play();
        RunningAnimationController.instance.OrNull()?.Cheer();
        foreach (var box in _animalContainers)
            box.Hop();
    }

    private void ShowNewAnimal()
    {
        if (_newAnimal is not { } animal)
            return;
        _newAnimal = null;
        var box = _animalContainers[animal._position];
        box.SetValue(animal._value, _animalSprites[Dice.Shared.Next(_animalSprites.Length)]);
        if (RunningAnimationController.instance.OrNull() is not { } runner)
            return;
        runner.BounceGrumvex();
        box.ArriveFrom(RunningAnimationController.ToReels(runner._grumvexLoad!.Position));
    }

    private void ClearBoxes(MiniGameBase game, TreasurePrize? prize)
    {
        foreach (var box in _animalContainers)
            box.Clear();
    }
}
