namespace Wrenfold.Custom;

/// <summary>A barbell. Its plates go on from the largest to the smallest, one on each side.</summary>
public sealed class WFCFireStationBarWeights : WFResponse
{
    public bool hasAcceptedSmall, hasAcceptedMedium, hasAcceptedLarge;
    public SpriteDisplay? leftSmallLeft, leftSmallRight, leftMediumLeft, leftMediumRight, leftLargeLeft, leftLargeRight;

    protected override void Started()
    {
        if (GetObject<WFSocket>() is not { } bar) return;
        SocketFilter.Refuse(this, bar, HandleIgnoreInterogation);
        (hasAcceptedSmall, hasAcceptedMedium, hasAcceptedLarge) = (false, false, false);
        foreach (var plate in bar.DraggablesList) Count(plate, true);
        ShowPlates();
    }

    /// <summary>The bar draws one pair of each size, so a second one would be on it unseen.</summary>
    bool HandleIgnoreInterogation(WFDraggableObject plate) =>
        hasAcceptedSmall || hasAcceptedMedium && !plate.Name.Contains("small") || hasAcceptedLarge && plate.Name.Contains("large");

    protected override void OnReceivedObject(object sender, WFDraggableObject plate) => Take(plate, true);

    protected override void OnRemovedObject(object sender, WFDraggableObject plate) => Take(plate, false);

    void Take(WFDraggableObject plate, bool isOn)
    {
        Count(plate, isOn);
        ShowPlates();
        Stand();
    }

    /// <summary>It lies on its largest plates, and lower without them.</summary>
    void Stand()
    {
        if (Object.FirstAbove<WFDraggableObject>() is not { } bar) return;
        var foot = bar.Physics.SupportBottom;
        bar.Physics.UpdateSupportCollider();
        if (bar is { CurrentSocketParent: null, IsCarried: false, IsMoving: false }) bar.WorldPositionY += foot - bar.Physics.SupportBottom;
    }

    /// <summary>The bar draws what is on it.</summary>
    void Count(WFDraggableObject plate, bool isOn)
    {
        foreach (var part in plate.Object.AllBelow<SpriteDisplay>(inactiveToo: true)) part.Enabled = !isOn;
        if (plate.Name.Contains("small")) hasAcceptedSmall = isOn;
        if (plate.Name.Contains("medium")) hasAcceptedMedium = isOn;
        if (plate.Name.Contains("large")) hasAcceptedLarge = isOn;
    }

    void ShowPlates()
    {
        Show(hasAcceptedSmall, leftSmallLeft, leftSmallRight);
        Show(hasAcceptedMedium, leftMediumLeft, leftMediumRight);
        Show(hasAcceptedLarge, leftLargeLeft, leftLargeRight);

        static void Show(bool isOn, params ReadOnlySpan<SpriteDisplay?> pair)
        {
            foreach (var one in pair)
                if (one.Live() is { } plate) plate.Enabled = isOn;
        }
    }
}
