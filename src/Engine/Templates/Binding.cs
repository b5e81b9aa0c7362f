using System.Linq.Expressions;

namespace Quillmarsh.Engine;

/// <summary>A control's event that calls an operation of a component, as a template wires it.</summary>
internal sealed record Binding(string Event, Component Target, string Operation, object? Argument)
{
    /// <summary>Subscribes to the event of the component that carries the binding.</summary>
    public void Connect(Component source)
    {
        var raised = source.GetType().GetEvent(Event)!;
        var shape = raised.EventHandlerType!.GetMethod("Invoke")!.GetParameters();
        var parameters = Array.ConvertAll(shape, p => Expression.Parameter(p.ParameterType));
        // Without an argument of its own the operation gets what the event hands over.
        var argument = Argument == null && parameters.Length > 0
            ? Expression.Convert(parameters[0], typeof(object))
            : (Expression)Expression.Constant(Argument, typeof(object));
        var call = Expression.Call(Expression.Constant(this), nameof(Call), typeArguments: null, argument);
        raised.AddEventHandler(source, Expression.Lambda(raised.EventHandlerType, call, parameters).Compile());
    }

    private void Call(object? argument)
    {
        if (Target.Exists())
            Bindings.TryCall(Target, Operation, argument);
    }
}
