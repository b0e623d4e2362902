namespace Wrenfold.Custom;

/// <summary>Shows each doll that is still cloth for a moment, in the middle of it, so that it knows where it is at home. Then it goes.</summary>
public sealed class WFCHaunteHouseDollsCorrectRespawnPos : WFBehaviour
{
    const float Settled = 0.5f, Stays = 2;

    protected override void Started() => Run(Correct());

    Steps Correct()
    {
        yield return Settled;
        foreach (var part in Object.AllBelow<WFESewingDoll>(inactiveToo: true))
        {
            if (part.doll.Live() is not { } doll) continue;
            var (wasShown, x) = (part.Active, doll.LocalPositionX);
            part.Active = true;
            doll.LocalPositionX = 0;
            doll.Active = true;
            doll.Active = false;
            doll.LocalPositionX = x;
            part.Active = wasShown;
        }
        yield return Stays;
        DestroyMeNow();
    }

    public void DestroyMeNow() => Remove();
}
