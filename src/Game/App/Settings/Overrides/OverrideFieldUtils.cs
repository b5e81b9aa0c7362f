using System.Reflection;

namespace Quillmarsh.Game;

/// <summary>Lays one edition's settings over another's.</summary>
public static class OverrideFieldUtils
{
    /// <summary>Merges two lists pair by pair; lists of different lengths give an empty one.</summary>
    public static List<BaseOverrideField> Merge(List<BaseOverrideField> baseValues, List<BaseOverrideField> overrides)
    {
        if (baseValues.Count == overrides.Count)
            return [.. baseValues.Select((value, i) => (BaseOverrideField)value.Merge(overrides[i]))];
        Logger.LogError("Count mismatch");
        return [];
    }

    /// <summary>Merges two holders field by field into the target's existing fields.</summary>
    public static bool Merge<T>(T? baseObj, T? ovrObj, T target) where T : class
    {
        if (baseObj == null)
        {
            Logger.LogError("Base object cannot be null.");
            return false;
        }
        if (ovrObj == null) Logger.LogWarning("Overrides not set.");
        foreach (var field in typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            if (!field.FieldType.IsSubclassOf(typeof(BaseOverrideField))) continue;
            if (field.GetValue(baseObj) is not BaseOverrideField value)
            {
                Logger.LogError("Field not intialized in base: " + field.Name);
                continue;
            }
            var merged = (BaseOverrideField)value.Merge(ovrObj == null ? null : field.GetValue(ovrObj));
            ((BaseOverrideField)field.GetValue(target)!).Take(merged);
        }
        return true;
    }
}
