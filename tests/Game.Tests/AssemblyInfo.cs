// the engine has one world in a process
[assembly: CollectionBehavior(DisableTestParallelization = true)]
