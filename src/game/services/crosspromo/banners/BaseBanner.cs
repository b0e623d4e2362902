namespace CrossPromo;

/// <summary>Is on while its owner allows it and there is a list of places.</summary>
public abstract class BaseBanner : GroupLoader
{
    [Stored] protected string _isVisibleAnimatorKey = "IsVisible";

    /// <summary>Between two places that take turns, in seconds.</summary>
    [Stored] protected float _changeDisplayedGameDelay = 2;

    bool _loaded, _canShow;

    /// <summary>Somebody saw a place.</summary>
    public event ImpressionDelegate? Impression;

    /// <summary>It was switched on, with or without something to show.</summary>
    public event Action<bool>? Display;

    public bool CanShow
    {
        get => _canShow;
        set
        {
            if (_canShow == value) return;
            _canShow = value;
            if (!_loaded) return;
            if (value) Activate();
            else Deactivate();
        }
    }

    protected override bool ShouldShow(GamesGroup group) => true;

    protected override void UseShownGames()
    {
        if (_loaded && _canShow) Deactivate();
        _loaded = true;
        if (_canShow) Activate();
    }

    protected abstract void Activate();

    protected abstract void Deactivate();

    protected void DispatchImpressionGameEvent(GameInfo game, Customizer customizer) => Impression?.Invoke(Group!, game, customizer);

    protected void SendDisplayEvent(bool shown) => Display?.Invoke(shown);
}
