using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A row of a long list, which shows one entry after another.</summary>
public abstract class ScrollableAreaPoolItem<T> : Component where T : ScrollableAreaItem
{
    public PlayerPortrait? _avatar;

    /// <summary>The entry that the row shows; without one the row is hidden.</summary>
    public T? _data
    {
        get;
        internal set
        {
            if (field?._poolItem == this)
                field._poolItem = null;
            field = value;
            Node.Active = value != null;
            if (value == null)
                return;
            value._poolItem = this;
            _avatar?.Show(value._placeholder, value._avatarUrl);
            OnItemSet(value);
        }
    }

    /// <summary>Shows all of an entry but its picture.</summary>
    protected abstract void OnItemSet(T item);
}
