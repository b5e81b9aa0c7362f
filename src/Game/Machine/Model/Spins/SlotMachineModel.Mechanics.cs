using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The theme's own rules, which hook themselves into the steps of a spin.</summary>
public sealed partial class SlotMachineModel
{
    private Node? _mechanicsContainer;

    /// <summary>The loaded mechanics in the order in which they act.</summary>
    public List<CustomMechanics> _customMechanics = [];

    /// <summary>Makes the theme's mechanics and lets them hook in.</summary>
    public void CustomMechanicsLoad()
    {
        var found = new List<CustomMechanics>();
        if (_themeConfig?._customMechanicsContainer is { } template)
        {
            _mechanicsContainer = template.Spawn(_mechanicsParent);
            _mechanicsContainer.CollectBelow(found);
        }
        CustomMechanicsLoad(found);
    }

    /// <summary>Takes over mechanics that exist already.</summary>
    public void CustomMechanicsLoad(List<CustomMechanics> mechanics)
    {
        _customMechanics = mechanics;
        mechanics.Sort((a, b) => a.executionOrder.CompareTo(b.executionOrder));
        // setting them up must not use up luck that decides outcomes
        LockSecureRnd(locked: true);
        try
        {
            foreach (var mechanic in mechanics)
            {
                mechanic.Init(this);
                Logger.LogDetail($"Found custom mechanics: {mechanic.GetType().Name} order={mechanic.executionOrder}");
            }
            foreach (var mechanic in mechanics)
                mechanic.LateInit();
        }
        finally
        {
            LockSecureRnd(locked: false);
            _spinResolver.RulesChanged();
        }
    }

    public void CustomMechanicsUnload()
    {
        foreach (var mechanic in _customMechanics)
            if (mechanic.Exists())
                mechanic.Unload();
        if (_mechanicsContainer.Exists())
            _mechanicsContainer.Destroy();
        _mechanicsContainer = null;
    }

    public void ReloadMechanics()
    {
        foreach (var mechanic in _customMechanics)
        {
            mechanic.Unload();
            mechanic.Init(this);
            mechanic.LateInit();
        }
        _spinResolver.RulesChanged();
    }

    /// <summary>The first mechanic of that type; none, with a line in the log, when the theme lacks it.</summary>
    public T? GetCustomMechanics<T>() where T : class
    {
        foreach (var mechanic in _customMechanics)
            if (mechanic is T found)
                return found;
        Logger.Log("Mechanics not found " + typeof(T).Name);
        return null;
    }

    /// <summary>The first mechanic whose class has that name.</summary>
    public CustomMechanics? GetCustomMechanics(string name)
    {
        foreach (var mechanic in _customMechanics)
            if (mechanic.GetType().Name == name)
                return mechanic;
        Logger.Log("Mechanics not found " + name);
        return null;
    }
}
