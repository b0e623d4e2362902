namespace Wrenfold;

/// <summary>What saving asks of people, the tray and the pool until they answer themselves: a member of theirs with the same name takes over.</summary>
static class StandIns
{
    extension(WFECharacterController person)
    {
        public bool forcedHidden => false;
        public bool addToMenu => false;
        public void PullOutFromMenu() { }
        public void RemoveFromMenu() { }
        public void ForceUpdatePositions() { }
        public void ForceAddToMenu(bool toClosest, bool snap, bool putInAnyCategory) { }
    }

    extension(WFPoolManager pool)
    {
        public void AddItem(WFIdentifier identifier) { }
        public void RemoveItem(WFIdentifier identifier) { }
    }
}
