using System.Reflection;

namespace Quillmarsh.Engine;

/// <summary>A public field or property that content can fill.</summary>
internal sealed class Member(MemberInfo info)
{
    private readonly FieldInfo? _field = info as FieldInfo;
    private readonly PropertyInfo? _property = info as PropertyInfo;

    public Type Type => _field?.FieldType ?? _property!.PropertyType;
    public bool CanWrite => _field is { IsInitOnly: false } || _property?.SetMethod is { IsPublic: true };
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
            foreach (var info in type.GetMembers(BindingFlags.Instance | BindingFlags.Public))
            {
                if (info.DeclaringType == typeof(Component) && info.Name != nameof(Component.Enabled)
                    || info.DeclaringType == typeof(Entity))
                    continue;
                // A list that cannot be replaced can still be filled.
                if (info is FieldInfo { IsLiteral: false }
                    || info is PropertyInfo { GetMethod.IsPublic: true } property
                        && property.GetIndexParameters().Length == 0)
                {
                    var member = new Member(info);
                    if (member.CanWrite
                        || member.Type.IsGenericType && member.Type.GetGenericTypeDefinition() == typeof(List<>))
                        members.TryAdd(info.Name, member);
                }
            }
            return Known[type] = members;
        }
    }
}
