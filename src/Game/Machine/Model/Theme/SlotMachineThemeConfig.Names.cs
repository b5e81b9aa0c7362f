/*
 * Makes a readable theme name from the id alone, without loading the theme. A table supplies names
 * that the general rule wouldn't give, and other ids are split at their capitals.
 */
using System.Text;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineThemeConfig
{
    // A key in small letters fits any spelling of the id, one with capitals only its own.
    private static readonly Dictionary<string, string> _themeIdExceptions = new()
    {
        ["Highplains"] = "Highplains Run",
        ["Nightmanor"] = "Nightmanor's Heir",
        ["RoundKeep"] = "Secrets of Round Keep",
        ["DezezUzu"] = "Flight to Farholm",
        ["Skyforge"] = "Mighty Skyforge",
        ["smugglersbay"] = "Smuggler Bay",
        ["harbourlights"] = "Harbour Lights",
        ["pearlofthedeep"] = "Pearl of the Deep",
        ["FoxHeron"] = "Fox and Heron",
        ["crownofthedelta"] = "Crown of the Delta",
        ["badgerriches"] = "Badger Riches",
        ["elkstampede"] = "Elk Stampede",
        ["amberdoublerev"] = "Amber Double",
        ["double9rev"] = "Double 9",
        ["fourxpayrev"] = "4x Times Pay",
        ["fourxmoonsrev"] = "4x Moons",
        ["copperbellrev"] = "Copper Bell",
        ["luckyacornrev"] = "Lucky Acorn",
        ["bluewildninesrev"] = "Blue Wild Nines",
        ["wildtripleplumrev"] = "Wild Triple Plum",
    };

    /// <summary>A theme's name made from its id, for machines that aren't loaded.</summary>
    public static string GetThemeNameFromId(string? id)
    {
        if (string.IsNullOrEmpty(id))
            return "";
        // The exact spelling is tried first, then the lower-case one. "HarbourLights" is found by
        // its second lookup, while "roundkeep" misses "RoundKeep" and becomes "Roundkeep" below.
        if (_themeIdExceptions.TryGetValue(id, out var known)
            || _themeIdExceptions.TryGetValue(id.ToLowerInvariant(), out known))
            return known;
        var name = new StringBuilder().Append(char.ToUpperInvariant(id[0]));
        for (int i = 1; i < id.Length; i++)
        {
            // A capital starts a new word unless a space is already there: "goldenFox" gives
            // "Golden Fox", and "Big Win" stays as it is. Neighbouring capitals are split too, so
            // "ABTest" gives "A B Test".
            if (char.IsUpper(id[i]) && id[i - 1] != ' ')
                name.Append(' ');
            name.Append(id[i]);
        }
        return name.ToString();
    }
}
