namespace Wrenfold.Core;

/// <summary>Keeps the place of a service for notes that the device shows.</summary>
public sealed class Notification : Behaviour
{
    public static Notification? Instance;

    public List<string> values = [];

    protected override void Created()
    {
        Instance = this;
        Scenes.KeepAlive(Object);
    }

    public void Show() { }

    public void Hide() { }
}
