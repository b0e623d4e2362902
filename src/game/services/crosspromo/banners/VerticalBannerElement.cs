using CrossPromo.Features;

namespace CrossPromo;

/// <summary>The tile of one place.</summary>
public sealed class VerticalBannerElement : Behaviour
{
    [Stored] AnimatorComponent? _animator;
    [Stored] ButtonElement? _button;
    [Stored] SceneObject? _isFreeObject;
    [Stored] string _isVisibleKey = "IsVisible", _offsetKey = "Offset";
    [Stored] RawPicture? _rawTexture;
    [Stored] string _isFreePropertyKey = "is_free";

    CancellationTokenSource? _loadTextureSource;

    public event Action<VerticalBannerElement, Customizer>? Clicked, Impression;

    public ResolvedGameInfo? ResolvedGameInfo { get; private set; }
    public LayoutRect ViewRect => (LayoutRect)Transform;
    public Texture? Texture { get => _rawTexture!.Texture; set => _rawTexture!.ShowTexture(value); }

    protected override void Created() => _button!.Clicked += Click;

    protected override void Removed() => UnSetup();

    public async void Setup(ResolvedGameInfo game, IFileClient fileClient)
    {
        SetVisible(false);
        Texture = null;
        // So that the tiles do not all rock in step.
        _animator!.Set(_offsetKey, Random.Shared.NextSingle());
        if (_isFreeObject.Live() is { } free) free.Active = game.Info.IsOn(_isFreePropertyKey);
        ResolvedGameInfo = game;
        var source = _loadTextureSource = new();
        try
        {
            var texture = await fileClient.CreateTextureFromKeyAsync(game.Info.TryGetIcon().Value!, nonReadable: true, source.Token);
            if (source.IsCancellationRequested)
            {
                texture?.RemoveNow();
                return;
            }
            Impression?.Invoke(this, GetCustomizer());
            Texture = texture;
        }
        catch (Exception error) when (error is InternetNotReachableException or OperationCanceledException)
        {
            // It stays empty and is not counted.
        }
    }

    public void UnSetup()
    {
        _loadTextureSource?.Cancel();
        _loadTextureSource = null;
        _rawTexture.DropTexture();
    }

    Customizer GetCustomizer() => new Customizer("element").With("game_icon", ResolvedGameInfo!.Value.Info.TryGetIcon());

    public void Click() => Clicked?.Invoke(this, GetCustomizer());

    public void SetVisible(bool visible) => _animator!.Set(_isVisibleKey, visible);
}
