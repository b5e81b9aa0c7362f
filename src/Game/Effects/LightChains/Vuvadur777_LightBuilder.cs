using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Sets a line of lights down one after the other, so that each is a little behind the one before.</summary>
public sealed class Vuvadur777_LightBuilder : Component
{
    public Template? light;
    public float distanceApart_x;
    public float distanceApart_y;
    public int numberOfLights;
    public float spawnDelay;

    protected override void OnStart() => StartRoutine(PlaceLights());

    private IEnumerator PlaceLights()
    {
        for (var i = 0; i < numberOfLights; i++)
        {
            var copy = light!.Spawn(Node);
            copy.SetLayerInTree(Node.Layer);
            copy.Position = Node.Position + new Vector3(distanceApart_x, distanceApart_y, 0) * i;
            yield return Wait.Seconds(spawnDelay);
        }
        Logger.Log("Finished Placing Lights");
    }
}
