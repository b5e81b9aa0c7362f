/*
 * Finds by reflection which public instance fields and properties of a type can be filled, and
 * wraps each in a Member that hides the difference between the two. ValueReader looks up names
 * here and Cloning copies the same members, so one that is left out is neither read nor copied.
 * Members.Of builds the table of a type once, under a lock, and hands out that same dictionary
 * afterwards, so callers must not change it.
 */
using System.Reflection;

namespace Quillmarsh.Engine;

/// <summary>A public field or property that content can fill.</summary>
internal sealed class Member(MemberInfo info)
{
    private readonly FieldInfo? _field = info as FieldInfo;
    private readonly PropertyInfo? _property = info as PropertyInfo;

    public Type Type => _field?.FieldType ?? _property!.PropertyType;
    /// <summary>
    /// For a property _field is null, and null == false is false, so the public setter decides; a
    /// readonly field fails both halves.
    /// </summary>
    public bool CanWrite => _field?.IsInitOnly == false || _property?.SetMethod?.IsPublic == true;
    public bool IsList => Type.IsGenericType && Type.GetGenericTypeDefinition() == typeof(List<>);
    public IReadOnlyList<string>? Words { get; } = info.GetCustomAttribute<OneOfAttribute>()?.Words;
    public object? Get(object owner) => _field != null ? _field.GetValue(owner) : _property!.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (_field != null)
            _field.SetValue(owner, value);
        else
            _property!.SetValue(owner, value);
    }
}

/// <summary>The fillable members of each type, found once.</summary>
internal static class Members
{
    private static readonly Dictionary<Type, Dictionary<string, Member>> Known = [];

    public static Dictionary<string, Member> Of(Type type)
    {
        lock (Known)
        {
            if (Known.TryGetValue(type, out var members))
                return members;
            members = [];
            // A type that hides an inherited member can list one name twice; TryAdd below keeps
            // the first instead of throwing.
            foreach (var info in type.GetMembers(BindingFlags.Instance | BindingFlags.Public))
            {
                if (IsEnginesOwn(info) || !HoldsValue(info))
                    continue;
                var member = new Member(info);
                // A list that cannot be replaced can still be filled.
                if (member.CanWrite || member.IsList)
                    members.TryAdd(info.Name, member);
            }
            Known[type] = members;
            return members;
        }
    }

    private static bool IsEnginesOwn(MemberInfo info) =>
        info.DeclaringType == typeof(Entity)
        || info.DeclaringType == typeof(Component) && info.Name != nameof(Component.Enabled);

    /// <summary>
    /// A public getter is required because Cloning reads each member before it writes the twin.
    /// </summary>
    private static bool HoldsValue(MemberInfo info) => info switch
    {
        FieldInfo => true,
        PropertyInfo property => property.GetMethod?.IsPublic == true && property.GetIndexParameters().Length == 0,
        _ => false,
    };
}
