using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class Brain
{
    /// <summary>Makes the shared models and managers that bars and lobby look for; the loader calls it once.</summary>
    public void Init()
    {
        Logger.Log($"{GameConsts.PRODUCT_NAME} {AppVersion.fullVersion} on {Device.Current.System}, "
            + $"{Stage.Size.X}x{Stage.Size.Y} pixels");
        CollectMemoryStats();
        StartRoutine(PendingIapTrackingEventsTick());
        _vipManagerModel = new VipManagerModel(this);
        _levelUpModel = new LevelUpModel(this);
        _tdm = new Node("Tournament Manager").Add<TournamentDataManager>();
        _rsm = GameLoadingManager.instance._reelSpinManager?.Spawn().Get<ReelSpinManager>();
        _rsm?.Node.Add<ReelManagerView>();
        JudgeSpeed();
    }
}
