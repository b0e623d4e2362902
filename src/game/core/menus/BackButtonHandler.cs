namespace Wrenfold.Core;

public interface IHandleBackButton
{
    void HandleBackButton();
}

/// <summary>Hands the back key to one handler: of those with the highest order, the one that came last. It outlives every scene.</summary>
public sealed class BackButtonHandler : Behaviour
{
    static BackButtonHandler? _handler;

    readonly OrderedList<IHandleBackButton> handlers = new();

    public static BackButtonHandler Handler
    {
        get
        {
            if (_handler.Live() is { } living) return living;
            var home = new SceneObject(nameof(BackButtonHandler));
            Scenes.KeepAlive(home);
            return _handler = home.Add<BackButtonHandler>();
        }
    }

    public void AddHandler(IHandleBackButton handler, int order) => handlers.Add(order, handler);

    public void RemoveHandler(IHandleBackButton handler) => handlers.Remove(handler);

    protected override void Frame()
    {
        if (Input.WentDown(Key.Back)) handlers.Last?.HandleBackButton();
    }
}
