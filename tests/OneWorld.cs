// There is one world in a process, so the tests of an assembly take turns.
[assembly: Xunit.CollectionBehavior(DisableTestParallelization = true)]
