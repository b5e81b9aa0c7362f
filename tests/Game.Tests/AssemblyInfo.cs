// The game has one machine, one record and one log at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
