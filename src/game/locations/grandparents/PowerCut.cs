namespace Wrenfold.Custom.Grandparents;

/// <summary>
/// What a power cut does to a thing with a plug, in whichever room it stands.
/// <code>PowerCut.Hear(this, TurnOff);</code>
/// </summary>
static class PowerCut
{
    public static void Hear(WFBehaviour owner, Action then)
    {
        WFCGrandparentsLightSwitchManager? main = null;
        // A load may bring another main switch.
        SaveCare.Of(owner).Refresh(_ =>
        {
            Leave();
            main = Scenes.All<WFCGrandparentsLightSwitchManager>(inactiveToo: true).FirstOrDefault();
            if (main != null) main.OnPowerCut += then;
        });
        owner.AtEnd(Leave);

        void Leave()
        {
            if (main is { IsRemoved: false }) main.OnPowerCut -= then;
        }
    }
}
