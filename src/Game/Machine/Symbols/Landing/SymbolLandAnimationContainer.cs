/*
 * Replaces the list in SymbolLandAnimation once, on creation, so that component must exist first.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A theme's own greetings for landing symbols.</summary>
public sealed class SymbolLandAnimationContainer : Component
{
    public List<SymbolLandAnimation.AnimationEntry> _animations = [];

    protected override void OnCreated()
    {
        // The list is copied, so entries added here later have no effect.
        if (SymbolLandAnimation.instance.Exists())
            SymbolLandAnimation.instance.NewDataLoaded(_animations);
        else
            Logger.LogError("SymbolLandAnimation not created.");
    }
}
