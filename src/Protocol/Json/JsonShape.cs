/*
 * Finds by reflection which members of a type take part in its JSON form, and caches the result
 * per type for the whole process. JsonOutput walks Members in order, and JsonInput looks up names
 * with Find, so writing and reading agree on the same set.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json.Serialization;

namespace Quillmarsh.Protocol;

/// <summary>The members of a type that its JSON form has, in writing order.</summary>
internal sealed class JsonShape
{
    private static readonly ConcurrentDictionary<Type, JsonShape> Known = new();

    public readonly JsonMember[] Members;
    private readonly Dictionary<string, JsonMember> _byName = new(StringComparer.Ordinal);

    private JsonShape(Type type)
    {
        Members = Lineage(type).SelectMany(DeclaredMembers).ToArray();
        // Base classes come first, so a name declared again in a derived class ends up pointing to
        // the derived member.
        foreach (var member in Members)
            _byName[member.Name] = member;
    }

    public static JsonShape Of(Type type) => Known.GetOrAdd(type, t => new JsonShape(t));

    /// <summary>
    /// Case counts: "Rid" does not find a member called rid.
    /// </summary>
    public JsonMember? Find(string name) => _byName.GetValueOrDefault(name);

    private static IEnumerable<Type> Lineage(Type type)
    {
        var types = new Stack<Type>();
        for (var t = type; t != null && t != typeof(object) && t != typeof(ValueType); t = t.BaseType)
            types.Push(t);
        // A stack yields the last type pushed first: for C derived from B derived from A, the
        // result is A, B, C.
        return types;
    }

    // Reflection promises no order, but metadata tokens count up as the members stand in the source.
    private static IEnumerable<JsonMember> DeclaredMembers(Type type)
    {
        // DeclaredOnly keeps inherited members from appearing twice, as Lineage visits the base
        // classes itself. Within one class, fields come before properties.
        const BindingFlags Own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        var fields = type.GetFields(Own)
            .Where(f => !f.IsInitOnly && IsData(f, f.FieldType))
            .OrderBy(f => f.MetadataToken)
            .Select(f => new JsonMember(f.Name, f.FieldType, f.GetValue, f.SetValue));
        var properties = type.GetProperties(Own)
            .Where(p => p.GetMethod?.IsPublic == true && p.SetMethod?.IsPublic == true
                && p.GetIndexParameters().Length == 0 && IsData(p, p.PropertyType))
            .OrderBy(p => p.MetadataToken)
            .Select(p => new JsonMember(p.Name, p.PropertyType, p.GetValue, p.SetValue));
        return fields.Concat(properties);
    }

    /// <summary>
    /// The presence of JsonIgnore is enough; its condition is not looked at.
    /// </summary>
    private static bool IsData(MemberInfo member, Type type) =>
        !typeof(Delegate).IsAssignableFrom(type) && !member.IsDefined(typeof(JsonIgnoreAttribute));
}

internal sealed record JsonMember(string Name, Type Type, Func<object?, object?> Get, Action<object?, object?> Set);
