/*
 * Copies a node tree in passes that share one dictionary, twins, from source nodes and components
 * to their copies. CopyTree makes the nodes and components first; CopyFields fills the components
 * afterwards, because a field may point at an entity anywhere in the tree and its twin must exist
 * by then. Then the copy is inserted under its parent, Finish clears the building marks and
 * connects the event bindings, and RefreshActive comes last. Field values go through CopyValue,
 * which swaps entities for their twins and decides what is copied and what is shared.
 */
using System.Collections;

namespace Quillmarsh.Engine;

/// <summary>Copies node trees, whether they stand in the scene or are templates.</summary>
public static class Cloning
{
    /// <summary>
    /// A copy with all below it. Fields that point into the tree point into the copy, others stay as they are.
    /// "Created" hooks run when the whole copy is complete, before this returns.
    /// </summary>
    public static Node Clone(this Node source, Node? parent = null, bool keepWorldPlace = false)
    {
        var twins = new Dictionary<Entity, Entity>();
        var copy = CopyTree(source, twins);
        // The dictionary holds nodes too, but CopyTree has already given those their values, so
        // only components are left to fill.
        foreach (var (original, twin) in twins)
            if (original is Component from)
                CopyFields(from, (Component)twin, twins);

        var target = parent ?? World.Root;
        if (keepWorldPlace)
        {
            // The source's local place counts as one in the world.
            World.Root.Insert(copy);
            copy.SetParent(parent);
        }
        else
            target.Insert(copy);
        Finish(copy);
        copy.RefreshActive();
        return copy;
    }

    /// <summary>Copies the node of a component and answers the copy's component.</summary>
    public static T Clone<T>(this T source, Node? parent = null, bool keepWorldPlace = false) where T : Component
    {
        // Works because CopyTree adds components in the order of the source, so the twin stands at
        // the same index.
        var index = source.Node.Components.IndexOf(source);
        return (T)source.Node.Clone(parent, keepWorldPlace).Components[index];
    }

    private static Node CopyTree(Node source, Dictionary<Entity, Entity> twins)
    {
        var copy = new Node(source.Name, attach: false, parent: null) { _building = true, Layer = source.Layer };
        twins[source] = copy;
        if (source.Box is { } from)
        {
            var box = copy.AddBox();
            box.AnchorMin = from.AnchorMin;
            box.AnchorMax = from.AnchorMax;
            box.Pivot = from.Pivot;
            box.Dock = from.Dock;
            box.SizeDelta = from.SizeDelta;
            box.AnchoredPosition = from.AnchoredPosition;
        }
        copy.CopyPlace(source);
        copy.Active = source.Active;
        // Needs a parameterless constructor on the component's type. The new component holds only
        // its defaults until CopyFields runs.
        foreach (var component in source.Components)
            twins[component] = copy.Add((Component)Activator.CreateInstance(component.GetType())!);
        foreach (var child in source.Children)
            copy.Insert(CopyTree(child, twins));
        return copy;
    }

    private static void CopyFields(Component from, Component to, Dictionary<Entity, Entity> twins)
    {
        // A writable member is set even when its value is null or a default, so nothing that the
        // new component's constructor put there survives.
        foreach (var member in Members.Of(from.GetType()).Values)
            if (member.CanWrite)
                member.Set(to, CopyValue(member.Get(from), twins));
            // A list that cannot be replaced is filled, unless the new component has done that itself.
            else if (member.Get(from) is IList items && items.Count > 0
                && member.Get(to) is IList list && list.Count == 0)
                foreach (var item in items)
                    list.Add(CopyValue(item, twins));
        if (from.Bound is { } bindings)
        {
            // The copy gets a list and binding records of its own, so that Finish connects these
            // and not the source's. A target outside the copied tree has no twin and is kept.
            to.Bound = [];
            foreach (var binding in bindings)
                to.Bound.Add(binding with
                {
                    Target = (Component)twins.GetValueOrDefault(binding.Target, binding.Target),
                    Argument = CopyValue(binding.Argument, twins),
                });
        }
    }

    private static object? CopyValue(object? value, Dictionary<Entity, Entity> twins)
    {
        if (value is Entity entity)
            return twins.GetValueOrDefault(entity, entity);
        if (value is null or string)
            return value;
        // Whatever belongs to no component is shared by all copies.
        if (value is not ValueType && !ValueReader.IsOwned(value))
            return value;
        // Tested before IList, which arrays implement as well: they have a fixed size, so Add
        // would throw on them.
        if (value is Array array)
        {
            var copy = Array.CreateInstance(array.GetType().GetElementType()!, array.Length);
            for (var i = 0; i < array.Length; i++)
                copy.SetValue(CopyValue(array.GetValue(i), twins), i);
            // Marking the copy as owned makes a copy of this copy duplicate the array again
            // instead of sharing it.
            return ValueReader.Own(copy);
        }
        if (value is IDictionary map)
        {
            var copy = (IDictionary)Activator.CreateInstance(value.GetType())!;
            // Only the values are copied; the keys are taken over as they are.
            foreach (DictionaryEntry entry in map)
                copy[entry.Key] = CopyValue(entry.Value, twins);
            return ValueReader.Own(copy);
        }
        if (value is IList list)
        {
            var copy = (IList)Activator.CreateInstance(value.GetType())!;
            foreach (var item in list)
                copy.Add(CopyValue(item, twins));
            return ValueReader.Own(copy);
        }
        return CopyRecord(value, twins);
    }

    private static object CopyRecord(object value, Dictionary<Entity, Entity> twins)
    {
        var type = value.GetType();
        // Structs come here without being owned. Numbers, enums, vectors and types with no
        // fillable member hold nothing that needs a twin, so the value itself will do.
        if (type.IsPrimitive || type.IsEnum || type.Namespace == "System.Numerics" || Members.Of(type).Count == 0)
            return value;
        var copy = Activator.CreateInstance(type)!;
        foreach (var member in Members.Of(type).Values)
            if (member.CanWrite)
                member.Set(copy, CopyValue(member.Get(value), twins));
        return type.IsValueType ? copy : ValueReader.Own(copy);
    }

    private static void Finish(Node node)
    {
        // Works from the parent down: a node's mark is cleared and its bindings connected before
        // its children have their turn. TemplateBuilder does not call this, so a prototype's nodes
        // keep the mark and its bindings stay unconnected.
        node._building = false;
        foreach (var component in node.Components)
            if (component.Bound is { } bindings)
                foreach (var binding in bindings)
                    binding.Connect(component);
        foreach (var child in node.Children)
            Finish(child);
    }
}
