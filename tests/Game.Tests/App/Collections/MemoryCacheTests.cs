/*
 * Checks which entries MemoryCache gives up when it is full, and how the ring ArrayQueue behaves.
 * Fill makes a cache with every slot taken and passes _removed.Add as its callback, so the list
 * shows which values have left.
 */
namespace Quillmarsh.Game.Tests;

public class MemoryCacheTests
{
    private readonly List<string> _removed = [];

    private MemoryCache<string> Fill(int slots, int purge)
    {
        var cache = new MemoryCache<string>(slots, purge, _removed.Add);
        for (var i = 0; i < slots; i++) cache.Add("k" + i, "v" + i);
        return cache;
    }

    [Fact]
    public void The_least_recently_used_objects_leave_first()
    {
        var cache = Fill(slots: 6, purge: 2);
        // Reading k0 renews it, so the three additions push out v1 to v3 instead.
        Assert.Equal("v0", cache.Get("k0"));
        cache.Add("new", "new");
        cache.Add("newer", "newer");
        cache.Add("newest", "newest");
        Assert.DoesNotContain("v0", _removed);
        Assert.Equal(["v1", "v2", "v3"], _removed.Order());
        Assert.Null(cache.Get("k1"));
    }

    [Fact]
    public void A_deleted_key_can_return_without_being_evicted_by_its_old_slot()
    {
        var cache = Fill(slots: 4, purge: 2);
        cache.Delete("k0");
        cache.Add("k0", "again");
        cache.Add("a", "a");
        // k0 was the oldest key, but its new entry counts by its own age; v0 left once, by the
        // deletion.
        Assert.Equal("again", cache.Get("k0"));
        Assert.Single(_removed, "v0");
    }

    [Fact]
    public void A_slot_that_was_emptied_is_filled_again()
    {
        var cache = Fill(slots: 6, purge: 2);
        string[] deleted = ["k0", "k1", "k2", "k3"];
        Array.ForEach(deleted, cache.Delete);
        // Four new entries fit into the four freed slots, so k5 need not go.
        Array.ForEach(deleted, key => cache.Add(key, "again"));
        Assert.All(deleted, key => Assert.Equal("again", cache.Get(key)));
        Assert.NotNull(cache.Get("k5"));
    }

    [Fact]
    public void A_full_ring_refuses_and_goes_round()
    {
        var ring = new ArrayQueue<string>(2);
        Assert.True(ring.Enqueue("a") && ring.Enqueue("b"));
        Assert.False(ring.Enqueue("c"));
        Assert.Equal("a", ring.Dequeue());
        Assert.True(ring.Enqueue("c"));
        // PeekN counts from the oldest and takes nothing out; an empty ring gives null.
        Assert.Equal(("b", "c"), (ring.PeekN(0), ring.PeekN(1)));
        Assert.Equal(("b", "c", null), (ring.Dequeue(), ring.Dequeue(), ring.Dequeue()));
    }
}
