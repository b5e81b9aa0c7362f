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

    /// <summary>Replaces {bet}, {Component.field}, {coins:Component.field} (times the bet) and {percent:Component.field}.</summary>
    public static string Fill(string text, SlotMachineModel model) => Placeholder.Replace(text, match =>
    {
        var path = match.Groups["path"].Value;
        if ((path == "bet" ? model._currentBetAmount : Read(path.Split('.'), model)) is not IConvertible found || found is string)
        {
            Logger.LogError($"The paytable of {model._themeConfig!._id} names a figure that the machine lacks: {match.Value}");
            return "?";
        }
        var figure = found.ToDouble(CultureInfo.InvariantCulture);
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
        object? value = model._customMechanics.Prepend<Component>(theme)
            .Concat(templates.SelectMany(template => template?.Prototype.GetAllBelow<Component>(includeHidden: true) ?? []))
            .FirstOrDefault(component => component.GetType().Name == path[0]);
        foreach (var step in path.Skip(1))
            value = value is IList list && int.TryParse(step, out var index) ? index < list.Count ? list[index] : null
                : value?.GetType().GetField(step)?.GetValue(value)
                    ?? value?.GetType().GetProperty(step)?.GetValue(value);
        return value;
    }

    [GeneratedRegex(@"\{((?<kind>coins|percent):)?(?<path>[\w.]+)\}")]
    private static partial Regex Placeholder { get; }
}
