using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What one kind of prize looks like and how it reaches the player.</summary>
public class TreasurePrizeDefinition : Component
{
    public TreasurePrizeType _type;
    public Sprite? _sprite;

    /// <summary>The word under its amount, where that is not the kind's own name.</summary>
    public string _caption = "";

    /// <summary>Puts so much of it into the record and onto its counter. A higher bet comes with the level itself.</summary>
    public void Give(double quantity, TrackingEventSub2 source)
    {
        var brain = Brain.instance;
        switch (_type)
        {
            case TreasurePrizeType.CoinVariableAmount:
                brain._credits?.AddCredits(quantity, true);
                break;
            case TreasurePrizeType.ExperienceVariableAmount:
                brain._xp?.AddExperienceRaw(quantity, true);
                break;
            case TreasurePrizeType.VIPPoints:
                brain._vipManagerModel?.AddPointsNoMult((float)quantity, source, ServerTimeManager.GetServerTimeUtcNow(true), false);
                break;
            case TreasurePrizeType.Key:
                brain._keyManager.OrNull()?.AddKeys((int)quantity, true);
                break;
        }
    }
}
