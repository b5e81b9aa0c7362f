namespace Quillmarsh.Game;

/// <summary>A first-in-first-out ring that refuses items when it is full.</summary>
public class ArrayQueue<T> where T : class
{
    private int _maxSize;
    private int _currentSize;
    private int _currentOldestIdx;

    /// <summary>Where the next item goes, one place behind the newest.</summary>
    private int _currentNewestIdx;

    private T?[] _queue = [];

    public ArrayQueue()
    {
    }

    public ArrayQueue(int maxSize) => Reset(maxSize);

    public int Count => _currentSize;

    /// <summary>Starts over, empty, with room for a number of items.</summary>
    public void Reset(int maxSize)
    {
        _maxSize = maxSize;
        _queue = new T?[maxSize];
        _currentSize = 0;
        _currentOldestIdx = 0;
        _currentNewestIdx = 0;
    }

    public bool Enqueue(T obj)
    {
        if (_currentSize == _maxSize) return false;
        _queue[_currentNewestIdx] = obj;
        _currentNewestIdx = (_currentNewestIdx + 1) % _maxSize;
        _currentSize++;
        return true;
    }

    public T? Dequeue()
    {
        if (_currentSize == 0) return null;
        var oldest = _queue[_currentOldestIdx];
        _queue[_currentOldestIdx] = null;
        _currentOldestIdx = (_currentOldestIdx + 1) % _maxSize;
        _currentSize--;
        return oldest;
    }

    public T? Peek() => _currentSize == 0 ? null : _queue[_currentOldestIdx];

    /// <summary>The item that stands n places behind the oldest.</summary>
    public T? PeekN(int n) => _queue[(_currentOldestIdx + n) % _maxSize];

    public override string ToString() =>
        $"maxSize({_maxSize}) currentSize({_currentSize}) "
            + $"oldestIdx({_currentOldestIdx}) newestIdx({_currentNewestIdx})";
}
