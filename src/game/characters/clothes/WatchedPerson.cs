namespace Wrenfold.Extensions;

/// <summary>One person at a time, whose ways into the tray and out of it somebody follows.</summary>
sealed class WatchedPerson(WFBehaviour.Delegate enteredTray, WFBehaviour.Delegate leftTray)
{
    WFECharacterController? person;

    /// <summary>Whoever gives none lets go of the last one.</summary>
    internal WFECharacterController? Person
    {
        get => person.Live();
        set
        {
            if (Person is { } last)
            {
                last.OnBecameInvisible -= enteredTray;
                last.OnBecameVisible -= leftTray;
            }
            person = value;
            if (value == null) return;
            value.OnBecameInvisible += enteredTray;
            value.OnBecameVisible += leftTray;
        }
    }
}
