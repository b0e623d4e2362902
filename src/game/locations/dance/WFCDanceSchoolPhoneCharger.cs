namespace Wrenfold.Custom;

/// <summary>A phone that lies down on it falls asleep, and wakes when it is taken away.</summary>
public sealed class WFCDanceSchoolPhoneCharger : WFBehaviour
{
    protected override void Started() =>
        WhileHeld.In(this, Object.First<WFSocket>(), static phone => Tell(phone, "Open"), static phone => Tell(phone, "True"));

    static void Tell(WFDraggableObject phone, string word) => phone.Live()?.Object.First<ContentMachine>()?.Send(word);
}
