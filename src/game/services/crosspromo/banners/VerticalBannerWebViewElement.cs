namespace CrossPromo;

/// <summary>The tile that leads to all places.</summary>
public sealed class VerticalBannerWebViewElement : Behaviour
{
    [Stored] RawPicture? _rawTexture;
    [Stored] ButtonElement? _button;
    [Stored] AnimatorComponent? _animator;
    [Stored] string _isVisibleKey = "IsVisible", _offsetKey = "Offset";

    public event Action<VerticalBannerWebViewElement>? Clicked;

    public LayoutRect ViewRect => (LayoutRect)Transform;

    public Texture? Texture
    {
        get => _rawTexture!.Texture;
        set
        {
            _rawTexture!.ShowTexture(value);
            _rawTexture!.SizeToParent();
        }
    }

    protected override void Started()
    {
        _button!.Clicked += Click;
        _animator!.Set(_offsetKey, Random.Shared.NextSingle());
    }

    public void Click() => Clicked?.Invoke(this);

    public void SetVisible(bool visible) => _animator!.Set(_isVisibleKey, visible);
}
