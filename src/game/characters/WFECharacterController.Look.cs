namespace Wrenfold.Extensions;

public sealed partial class WFECharacterController
{
    const float FaceDepth = -0.01f;

    Color hairColor = Color.White;

    internal WFEEmotions? Face => Object.FirstBelow<WFEEmotions>(inactiveToo: true);

    public override bool hasShampooPS => Foam != null;

    ParticleEffect? Foam => visualData.hairRenderer.Live()?.Object.FirstBelow<ParticleEffect>(inactiveToo: true);

    public void HideWig() => socketData.ShowWig(false);

    public void ShowWig() => socketData.ShowWig(true);

    public void HandleHatRemove(object sender, WFDraggableObject dho) => ShowWig();

    public void HandleWigDiscard(object sender, WFDraggableObject dho) => dho.Active = true;

    /// <summary>Brings hair, wig, hat and mask into order. What is not given is what is worn.</summary>
    public void SortHatMaskAndWig(WFEHat? hat, WFEMask? mask, WFEWig? wig)
    {
        (hat, mask, wig) = socketData.HeadWear(hat, mask, wig);
        socketData.SortHead(hat, mask);
        visualData.SortHead(hat, mask, wig);

        // A crown sits on a wig as it does on hair; under a hat there is room for neither.
        var hatAllows = hat == null || hat.effect.HasFlag(WFEHat.HatEffect.HideNothing);
        var shows = hat != null && wig is { actAsHairExtension: true } || hatAllows && mask is not { keepHairAndWig: false };
        if (!shows && hatAllows && mask != null) visualData.SafeHair(true);
        socketData.ShowWig(shows);
        if (hasShampooPS) removeShampooPS();
    }

    /// <param name="legcast">All that are worn, if none is given.</param>
    public void SortLegcast(WFELegCast? legcast)
    {
        if (legcast != null) WFUtilities.QuickSort(legcast.Object.First<SortGroup>(), socketData.LegcastOrder);
        else
            foreach (var worn in WFELegCast.GetExistingCasts(this)) SortLegcast(worn);
    }

    /// <summary>Faces differ in how low the mouth sits. To be called once after each placement of the parts.</summary>
    public void MouthOffset(WFEEmotions emotions)
    {
        if (socketData.mouth.Live() is not { } mouth) return;
        mouth.LocalPositionY += emotions.offsetMouths;
        MoveToHeight(emotions.interior.Live()?.Transform.Parent, mouth.Transform);
    }

    /// <summary>Lays the parts of the face before each other, and glasses and masks over the eyes.</summary>
    public WFEEmotions? SetFaceRenderersPosition()
    {
        var face = Object.FirstBelow<WFEEmotions>();
        var mouth = socketData.mouth.Live();
        if (mouth?.Object.First<BoxCollider>() is { } box) box.Offset = Vector2.Zero;
        if (visualData.eyesOpenRenderer.Live()?.Transform.Parent is { } eyes)
        {
            if (socketData.glasses.Live() is { } glasses) glasses.WorldPosition = eyes.Position.Flat();
            if (socketData.mask.Live() is { } mask) mask.WorldPosition = eyes.Position.Flat();
        }
        if (face == null) return null;
        if (face.noseRenderer.Live()?.Transform.Parent is { } nose) nose.LocalPosition = new(0, 0, FaceDepth);
        if (face.exterior.Live()?.Transform.Parent is { } lips)
        {
            MoveToHeight(lips, mouth?.Transform);
            SetDepth(lips, FaceDepth);
        }
        SetDepth(face.noseRenderer.Live()?.Transform, -0.05f);
        SetDepth(face.eyebrowsRenderer.Live()?.Transform, FaceDepth);
        SetDepth(face.cry.Live()?.Transform, FaceDepth);
        return face;
    }

    static void SetDepth(Transform? part, float z)
    {
        if (part != null) part.LocalPosition = part.LocalPosition with { Z = z };
    }

    /// <summary>As high on the body as another part, also while the body lies.</summary>
    void MoveToHeight(Transform? part, Transform? other)
    {
        if (part == null || other == null) return;
        part.Position = Transform.ToWorld(Transform.ToLocal(part.Position) with { Y = Transform.ToLocal(other.Position).Y });
    }

    /// <summary>All of it, also a beard, and plaits that are worn.</summary>
    public void ChangeHairColor(Color color)
    {
        if (visualData.hairRenderer.Live() is { } front) front.Color = color;
        if (visualData.hairRenderer2.Live() is { } back) back.Color = color;
        if (Beard.Of(Object) is { } beard) beard.Color = color;
        if (CharacterSocketData.Worn<WFEWig>(socketData.wig) is { actAsHairExtension: true } plaits) plaits.ActAsHairExtension(true, this);
    }

    /// <summary>Back to the colour that it came with.</summary>
    public void ChangeBackHairColor() => ChangeHairColor(hairColor);

    /// <summary>Covers the hair in foam, for as long as the effect lasts at most.</summary>
    public void addShampoo(SceneObject bubbles, SoundClip? bubbleSound, float resetAfter)
    {
        if (visualData.hairRenderer.Live() is not { } hair) return;
        var foam = bubbles.Copy(hair.Object);
        foam.NeverSaved = true;
        foam.Transform.LocalPosition = Vector3.Zero;
        shampooSound ??= new(this, bubbleSound, loop: true);
        shampooSound.Play();
        if (socketData.wig.Live() is { } wig && foam.First<SortGroup>() is { } group) group.SortingOrder = wig.SortingOrder + 1;
        CancelCalls(nameof(removeShampooPS));
        CallLater(nameof(removeShampooPS), MathF.Min(resetAfter, Foam?.Duration ?? resetAfter));
    }

    public override void removeShampooPS()
    {
        CancelCalls(nameof(removeShampooPS));
        Foam?.Object.RemoveNow();
        shampooSound?.Stop();
    }
}
