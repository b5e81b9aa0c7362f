/*
 * Fill finds each placeholder in a text and replaces it with a figure taken from the model. A path
 * other than bet goes to Read, which picks a component by its type name and then follows the
 * remaining names through ReadMember, one member or list index at a time. A step that finds
 * nothing yields null, which passes through the later steps and ends in Fill as a logged error and
 * a question mark.
 */
using System.Collections;
using System.Globalization;
using System.Text.RegularExpressions;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Puts the machine's own figures into a theme's texts, so that none is written down twice.</summary>
public static partial class PaytableWords
{
    /// <summary>An amount with its separators, and with decimals only where it has some.</summary>
    public static string Amount(double amount) => amount.ToString("#,##0.##", CultureInfo.InvariantCulture);

    /// <summary>
    /// Replaces {bet}, {Component.field}, {coins:Component.field} (times the bet) and {percent:Component.field}.
    /// </summary>
    public static string Fill(string text, SlotMachineModel model) => Placeholder.Replace(text, match =>
    {
        var path = match.Groups["path"].Value;
        var found = path == "bet" ? model._currentBetAmount : Read(path.Split('.'), model);
        // Strings are IConvertible too, so they are excluded by name; null fails the first test.
        if (found is not IConvertible number || found is string)
        {
            var theme = model._themeConfig!._id;
            Logger.LogError($"The paytable of {theme} names a figure that the machine lacks: {match.Value}");
            return "?";
        }
        var figure = number.ToDouble(CultureInfo.InvariantCulture);
        // At a bet of 200, a figure of 2.5 reads 500 as coins, rounded to whole coins, while 0.15
        // reads 15% as percent.
        return match.Groups["kind"].Value switch
        {
            "coins" => Amount(Math.Round(figure * model._currentBetAmount)),
            "percent" => Amount(figure * 100) + "%",
            _ => Amount(figure),
        };
    });

    private static object? Read(string[] path, SlotMachineModel model)
    {
        var theme = model._themeConfig!;
        Template?[] templates = [theme._customMechanicsContainer, theme._genericMiniGamePrefab,
            theme._themeSpecificUIObjectPrefab];
        var inTemplates = templates.SelectMany(
            template => template?.Prototype.GetAllBelow<Component>(includeHidden: true) ?? []);
        // The first match wins: the theme itself, then its custom mechanics, then the templates'
        // components, hidden ones included.
        object? value = model._customMechanics.Prepend<Component>(theme).Concat(inTemplates)
            .FirstOrDefault(component => component.GetType().Name == path[0]);
        foreach (var name in path.Skip(1))
            value = ReadMember(value, name);
        return value;
    }

    private static object? ReadMember(object? owner, string name)
    {
        // A number indexes a list, and one past the end gives null. Other names, such as Count,
        // are looked up as members.
        if (owner is IList list && int.TryParse(name, out var index))
            return index < list.Count ? list[index] : null;
        var type = owner?.GetType();
        // Reflection sees public members only here; the property is tried when the field is
        // missing or null.
        return type?.GetField(name)?.GetValue(owner) ?? type?.GetProperty(name)?.GetValue(owner);
    }

    [GeneratedRegex(@"\{((?<kind>coins|percent):)?(?<path>[\w.]+)\}")]
    private static partial Regex Placeholder { get; }
}
