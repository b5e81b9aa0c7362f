using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Fireflies gather until the screen is all light, behind which the machine takes the lobby's place.</summary>
public sealed class ParticlesLoadingAnimation : ThemeSelectorAnimation
{
    private const float DELAY = 0.5f, FADE_TIME = 1.3f, LINGER = 0.35f;

    /// <summary>The light that comes to fill the screen.</summary>
    public Picture? _sprite;

    public override void PlayAnimation(Node newCard, SlotMachineLobbyConfig config)
    {
        Node.Position = new Vector3(512, 386, -100);
        StartRoutine(Brighten());
    }

    public override void StopAnimation()
    {
        StopAllRoutines();
        Node.Require<Group>().FadeTo(0, LINGER).OnDone(() => Node.Destroy());
    }

    private IEnumerator Brighten()
    {
        if (_sprite.Exists())
            yield return _sprite.ColorTo(Color.White, FADE_TIME).Delay(DELAY);
        yield return Wait.While(() => !IsMachineThere);
        UnloadLobby();
    }
}
