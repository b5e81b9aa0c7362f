using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Sets a template below its own node, at once or on the first frame.</summary>
public class ObjectInstantiator : Component
{
    public enum MethodOption
    {
        Created = 0,
        Started = 1,
    }

    public Template? _prefab;
    public MethodOption _methodOption;

    protected override void OnCreated()
    {
        if (_methodOption == MethodOption.Created) Create();
    }

    protected override void OnStart()
    {
        if (_methodOption == MethodOption.Started) Create();
    }

    public void Create()
    {
        if (SceneUtils.InstantiateAsChild(_prefab, Node) == null)
            Logger.LogError($"{Node.GetFullHierarchyPath()}: the template is missing");
    }
}
