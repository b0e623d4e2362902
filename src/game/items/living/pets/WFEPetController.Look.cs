namespace Wrenfold.Extensions;

public sealed partial class WFEPetController
{
    const int FadeSteps = 150;
    const float FadePause = 0.02f;
    const int DirtOrder = 50, HamsterDirtOrder = 15, BodyFoamOrder = 80, HeadFoamOrder = 1021;

    /// <summary>Small pets have small bubbles, but more of them.</summary>
    const float SmallFoam = 0.3f;
    static readonly Vector2 crownShare = new(0.5f, 0.15f);
    const float CAT_SHAMPOO_OFFSET_X = 0.1f, CAT_SHAMPOO_OFFSET_Y = 0.2f, DOG_SHAMPOO_OFFSET_X = -0.1f, DOG_HAMPOO_OFFSET_Y = 0.2f;

    /// <summary>A pattern was dyed.</summary>
    public event Delegate? OnChangeColor;

    /// <summary>The stains on its coat, as long as it is dirty.</summary>
    public SceneObject? _dirtPatterns;

    /// <summary>The pattern with which it was born, once it has had another.</summary>
    [Stored] Sprite? ownSitPattern, ownStandPattern;

    SceneObject? _headBubble;
    readonly Dictionary<SpriteDisplay, (Routine Run, Color Goal)> fades = [];

    public SceneObject? dirtPatterns => _dirtPatterns.Live();

    public override bool hasShampooPS => FoamOn(visualData.bodyRenderers) != null;

    static ParticleEffect? FoamOn(SpriteDisplay[] renderers) => renderers is [var picture, ..] ? picture.Object.FirstBelow<ParticleEffect>(inactiveToo: true) : null;

    /// <summary>The pictures of a pattern on body and head.</summary>
    IEnumerable<SpriteDisplay> PicturesOf(int pattern)
    {
        if (pattern < visualData.bodyRenderers.Length) yield return visualData.bodyRenderers[pattern];
        if (pattern < visualData.headRenderers.Length) yield return visualData.headRenderers[pattern];
    }

    public void Dye(int patternIndex, int paletteIndex)
    {
        var palette = WFEPetDataHolder.Found?.colorPalette ?? [];
        if (patternIndex < 0 || paletteIndex < 0 || paletteIndex >= palette.Count) return;
        foreach (var picture in PicturesOf(patternIndex)) Tint(picture, palette[paletteIndex], false);
        OnChangeColor?.Invoke(this);
    }

    /// <param name="lerp">Whether the old colour comes back slowly.</param>
    public void UnDye(int patternIndex, bool lerp)
    {
        if (patternIndex < 0) return;
        foreach (var picture in PicturesOf(patternIndex)) Tint(picture, colorShades[patternIndex], lerp);
    }

    public void ResetDye(bool lerp)
    {
        for (var i = 0; i < colorShades.Length; i++) UnDye(i, lerp);
    }

    /// <summary>A new colour ends whatever still fades there.</summary>
    void Tint(SpriteDisplay picture, Color color, bool slowly)
    {
        if (fades.Remove(picture, out var running)) running.Run.Stop();
        if (slowly && Object.IsShown) fades[picture] = (Run(LerpColor(picture, picture.Color, color)), color);
        else picture.Color = color;
    }

    /// <summary>Saved or out of sight, it is not half dyed for good.</summary>
    void EndFades()
    {
        foreach (var (picture, fade) in fades)
        {
            fade.Run.Stop();
            if (picture.Live() != null) picture.Color = fade.Goal;
        }
        fades.Clear();
    }

    /// <summary>Slow at first, since each step starts from the colour that was reached.</summary>
    public Steps LerpColor(SpriteDisplay renderer, Color color, Color target)
    {
        for (var step = 0; step < FadeSteps; step++)
        {
            renderer.Color = color = Maths.Blend(color, target, (float)step / FadeSteps);
            yield return FadePause;
        }
    }

    /// <summary>Other pictures for the pattern, which show at the next change of posture.</summary>
    public void ApplyPatterns(Sprite? sitPattern, Sprite? standPattern)
    {
        ownSitPattern = ownSitPattern.Live() ?? visualData.sitSprites[1];
        ownStandPattern = ownStandPattern.Live() ?? visualData.standSprites[1];
        (visualData.sitSprites[1], visualData.standSprites[1]) = (sitPattern, standPattern);
    }

    /// <summary>Water takes off only what was put on: its own spots stay.</summary>
    public void ResetPatterns()
    {
        if (ownStandPattern.Live() is { } own) ApplyPatterns(ownSitPattern, own);
    }

    /// <summary>Makes it dirty, or brings the stains in line with its posture.</summary>
    public void SetDirtPatterns()
    {
        if (standDirtPattern.Live() == null || visualData.bodyRenderers is not [var body, ..]) return;
        var dirt = dirtPatterns ?? (_dirtPatterns = MakeDirt(body));
        var stains = dirt.First<SpriteDisplay>()!;
        stains.Sprite = charState == CharState.Sitting ? sitDirtPattern.Live() ?? stains.Sprite : standDirtPattern;
    }

    SceneObject MakeDirt(SpriteDisplay body)
    {
        var dirt = new SceneObject("DirtGO", visualData.bodyTransform.Live()?.Object ?? Object);
        dirt.Transform.LocalPosition = body.Transform.LocalPosition;
        dirt.Add<SpriteDisplay>().SharedMaterial = body.SharedMaterial;
        var group = dirt.Add<SortGroup>();
        (group.SortingLayer, group.SortingOrder) = (SortingLayer.S_INTERACTIVE, bodyType == PetBodyType.Hamster ? HamsterDirtOrder : DirtOrder);
        return dirt;
    }

    public void ResetDirtPatterns()
    {
        if (dirtPatterns is { } dirt) dirt.Remove();
        _dirtPatterns = null;
    }

    /// <summary>Covers body and head in foam, for as long as the effect lasts at most.</summary>
    public void addShampoo(SceneObject bubbles, SoundClip? bubbleSound, float resetAfter)
    {
        if (visualData.bodyRenderers is not [{ Sprite: { } coat } body, ..] || visualData.headRenderers is not [{ Sprite: { } face } head, ..]) return;
        var crown = face.Local;
        _headBubble = Foam(head, bubbles, default, HeadFoamOrder, new() { Kind = ParticleShapeKind.Box, Middle = new(crown.Centre.X, crown.Top), Size = crown.Size * crownShare });
        var foam = Foam(body, bubbles, bodyType switch
        {
            PetBodyType.Dog => new(DOG_SHAMPOO_OFFSET_X, DOG_HAMPOO_OFFSET_Y),
            PetBodyType.Cat => new(CAT_SHAMPOO_OFFSET_X, CAT_SHAMPOO_OFFSET_Y),
            _ => default,
        }, BodyFoamOrder, new() { Kind = ParticleShapeKind.Mesh, Mesh = WFUtilities.SpriteToMesh(coat) });
        if (foam.FirstBelow<ParticleEffect>() is { } effect) resetAfter = MathF.Min(resetAfter, effect.Duration);
        shampooSound ??= new(this, bubbleSound, loop: true);
        shampooSound.Play();
        CancelCalls(nameof(removeShampooPS));
        CallLater(nameof(removeShampooPS), resetAfter);
    }

    SceneObject Foam(SpriteDisplay picture, SceneObject bubbles, Vector2 place, int order, ParticleShape shape)
    {
        var foam = bubbles.Copy(picture.Object);
        foam.NeverSaved = true;
        foam.Transform.LocalPosition = place.At(0);
        if (foam.First<SortGroup>() is { } group) (group.SortingLayer, group.SortingOrder) = (SortingLayer.S_INTERACTIVE, order);
        if (foam.FirstBelow<ParticleEffect>() is not { } effect) return foam;
        effect.Shape = shape;
        if (bodyType is PetBodyType.Hamster or PetBodyType.Bird or PetBodyType.Lizard)
        {
            effect.StartSize *= SmallFoam;
            effect.Burst = (int)(effect.Burst / SmallFoam);
        }
        // Some came up already where people's heads would be.
        effect.Stop();
        effect.Clear();
        effect.Play();
        return foam;
    }

    /// <summary>Rinses the foam off, and the dirt with it.</summary>
    public override void removeShampooPS()
    {
        CancelCalls(nameof(removeShampooPS));
        if (FoamOn(visualData.bodyRenderers) is { } foam)
        {
            foam.Object.RemoveNow();
            ResetDirtPatterns();
        }
        _headBubble.Live()?.RemoveNow();
        _headBubble = null;
        shampooSound?.Stop();
    }

    /// <summary>Whatever it puts on ends the foam.</summary>
    public void SortHatAndMask(WFInteractive? hat, WFInteractive? mask) => removeShampooPS();
}
