using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Named groups of a cabinet's texts and pictures, which each theme colours in its own way.</summary>
public sealed class CustomSlotMachineParts : Component
{
    public List<ColorGroup> _groups = [];

    /// <summary>The colours of groups of which the theme says nothing.</summary>
    public List<GroupSettings> _defaultSettings = [];

    /// <summary>Takes the loaded theme's colours by itself, where no layout hands them over.</summary>
    public bool _followsTheme;

    public sealed class ColorGroup
    {
        public string _name = "";
        public List<TextBoxProxy> _texts = [];
        public List<Renderer> _sprites = [];
    }

    public sealed class GroupSettings
    {
        public string _name = "";
        public Color _color = Color.White;
    }

    /// <summary>Colours all groups of one name.</summary>
    public void ApplyColor(string name, Color color)
    {
        foreach (var group in _groups.Where(group => group._name == name))
        {
            group._texts.ForEach(text => text.color = color);
            group._sprites.ForEach(sprite => sprite.Color = color);
        }
    }

    /// <summary>Colours the groups that the settings name.</summary>
    public void ApplySettings(GroupSettings settings) => ApplyColor(settings._name, settings._color);

    /// <summary>Gives all groups but some their usual colours.</summary>
    public void ApplyDefaults(List<string> exclude) =>
        _defaultSettings.FindAll(settings => !exclude.Contains(settings._name)).ForEach(ApplySettings);

    /// <summary>Takes a theme's colours, and the usual ones for the rest.</summary>
    public void ApplyTheme(SlotMachineThemeConfig theme)
    {
        theme._partsSettings.ForEach(ApplySettings);
        ApplyDefaults(theme._partsSettings.ConvertAll(settings => settings._name));
    }

    protected override void OnStart()
    {
        if (_followsTheme && SlotMachine.instance.OrNull()?._themeConfig is { } theme)
            ApplyTheme(theme);
    }
}
