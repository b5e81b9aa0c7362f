namespace Quillmarsh.Engine;

/// <summary>The ids that one template's text can refer to, and those of the text around it.</summary>
internal sealed class TemplateScope(TemplateScope? outer)
{
    public Dictionary<string, Node> Ids { get; } = [];

    /// <summary>The scopes of nested templates by the node that holds them.</summary>
    public Dictionary<Node, TemplateScope> Inner { get; } = [];

    public Node? Root { get; set; }

    /// <summary>
    /// Finds "id", "id/inner id", "id/name/name" or "name/name" from the root; "." is the root itself.
    /// </summary>
    public Node? Find(string reference)
    {
        if (reference == ".")
            return Root;
        var parts = reference.Split('/');
        for (var scope = this; scope != null; scope = scope.Outer)
            if (scope.Ids.TryGetValue(parts[0], out var node))
                return Walk(scope, node, parts.AsSpan(1));
        return Root?.Find(reference);
    }

    private TemplateScope? Outer { get; } = outer;

    private static Node? Walk(TemplateScope scope, Node node, ReadOnlySpan<string> parts)
    {
        while (parts.Length > 0)
        {
            // Inside a nested template its own ids count.
            var inner = scope.Inner.GetValueOrDefault(node, scope);
            var isId = inner.Ids.TryGetValue(parts[0], out var named) && named.IsBelow(node);
            var next = isId ? named : node.Find(parts[0]);
            if (next == null)
                return null;
            scope = inner;
            node = next;
            parts = parts[1..];
        }
        return node;
    }
}
