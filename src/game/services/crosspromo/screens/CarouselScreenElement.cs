/*
 * Loads the picture that falls to this child for one game, shows it in its own proportions, and
 * reports a tap together with that choice. Setup may be called again: it cancels the load before
 * it, and each run holds on to its own token source to notice that it was overtaken. Removing the
 * page cancels the load as well and frees the shown texture.
 */
using CrossPromo.Features;

namespace CrossPromo;

/// <summary>One page: the large picture of a place.</summary>
public sealed class CarouselScreenElement : Behaviour
{
    [Stored] string _abTextureProperty = "carousel_banner";
    [Stored] ButtonElement? _button;
    [Stored] RawPicture? _rawImage;
    [Stored] ShapeKeeper? _ratioFitter;

    Texture? _texture;
    CancellationTokenSource? _tokenSource;

    public event Action<CarouselScreenElement, Customizer>? DownloadClicked;

    public ResolvedGameInfo? TargetGame { get; private set; }
    public LayoutRect Layout => (LayoutRect)Transform;

    protected override void Created() => _button!.Clicked += ClickedDownload;

    protected override void Removed()
    {
        _tokenSource?.Cancel();
        _texture.Live()?.RemoveNow();
    }

    /// <summary>The page that a child sees first is there at once; the others may take their time.</summary>
    public async void Setup(IFileClient fileClient, ResolvedGameInfo game, bool syncLoad)
    {
        Name = game.Info.BundleIdentifier;
        TargetGame = game;
        // Empties the picture first, so an earlier game does not stay visible while the new one
        // loads or when it has none.
        _rawImage!.ShowTexture(null);
        _tokenSource?.Cancel();
        // Kept in a local too, because a later Setup replaces the field while this run is still
        // waiting.
        var source = _tokenSource = new();
        // Null when the game lacks the option, when it has no values, or when the chosen entry
        // names no picture.
        var key = game.Info.TryGetAbTexture(_abTextureProperty).Value;
        if (key == null)
        {
            Log.Warning($"Game {game.Info.PublicName} have no {_abTextureProperty}");
            return;
        }
        try
        {
            var texture = syncLoad ? await LoadAtOnce(fileClient, key, source.Token) : await fileClient.CreateTextureFromKeyAsync(key, nonReadable: true, source.Token);
            if (source.IsCancellationRequested)
            {
                // A picture that arrives too late is not yet in the field, so Removed would not
                // find it; it has to be freed here.
                texture?.RemoveNow();
                return;
            }
            if (texture == null)
            {
                Log.Error($"Failed to load {key}!");
                return;
            }
            _rawImage!.ShowTexture(_texture = texture);
            UpdateRatio(texture);
        }
        catch (Exception error) when (error is InternetNotReachableException or OperationCanceledException)
        {
            // The page stays empty.
        }
    }

    static async Task<Texture?> LoadAtOnce(IFileClient fileClient, string key, CancellationToken token)
    {
        // An empty path counts as a failed load. Once the file is there, reading and decoding run
        // without a further wait.
        if (await fileClient.GetFileAsync(new(key), token) is not { Length: > 0 } path) return null;
        var texture = Texture.Decode(File.ReadAllBytes(path));
        texture?.Upload(dropPixels: true);
        return texture;
    }

    /// <summary>
    /// Width over height: 800 by 400 gives 2.
    /// </summary>
    void UpdateRatio(Texture texture) => _ratioFitter!.Ratio = (float)texture.Width / texture.Height;

    /// <summary>
    /// Chooses again by the same key and lot, so it names the variant that Setup picked.
    /// </summary>
    public Customizer GetCusomizer(GameInfo game) => new Customizer("carouselscreenelement").With(_abTextureProperty, game.TryGetAbTexture(_abTextureProperty));

    public void ClickedDownload()
    {
        // Before Setup there is no game, and a tap does nothing.
        if (TargetGame is { } game) DownloadClicked?.Invoke(this, GetCusomizer(game.Info));
    }
}
