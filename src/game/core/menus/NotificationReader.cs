namespace Wrenfold.Core;

/// <summary>Lets a banner tell grown-ups what is noted for them, one note after the other.</summary>
public sealed class NotificationReader : Behaviour
{
    const float ReadingTime = 8, SlidingTime = 0.5f;

    public NotificationPopup? banner;
    public UserInterfaceTranslator? words;

    protected override void Started() => Run(YTell());

    Steps YTell()
    {
        for (;;)
        {
            while (Notification.Instance.Live() is not { values.Count: > 0 }) yield return Wait.Frame;
            var notes = Notification.Instance!.values;
            var note = words!.Key = notes[0];
            banner!.Show();
            yield return ReadingTime;
            banner.Hide();
            yield return SlidingTime;
            notes.Remove(note);
        }
    }
}
