// There is one world in a process, so its tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
