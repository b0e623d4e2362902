namespace Wrenfold.Core;

/// <summary>What saving asks of the pool until it answers itself: a member of theirs with the same name takes over.</summary>
static class StandIns
{
    extension(WFPoolManager pool)
    {
        public void AddItem(WFIdentifier identifier) { }
        public void RemoveItem(WFIdentifier identifier) { }
    }
}
