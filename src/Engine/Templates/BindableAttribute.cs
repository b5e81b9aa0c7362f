namespace Quillmarsh.Engine;

/// <summary>Marks a component's operation that templates, animations and messages may call by name.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class BindableAttribute : Attribute;
