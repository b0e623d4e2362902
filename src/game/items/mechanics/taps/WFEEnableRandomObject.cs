namespace Wrenfold.Extensions;

/// <summary>Shows one of several pictures by chance, and another draw with each press. The others wait far above.</summary>
public sealed class WFEEnableRandomObject : WFInteractive
{
    static readonly Vector3 away = new(0, 1000, 0);

    /// <summary>Whose children they are.</summary>
    public RComponent enableChild = new();
    Transform? randomChild;

    /// <summary>Also when it shows again: a cupboard may hide it before the first draw.</summary>
    protected override void SwitchedOn() => Run(Begin());

    Steps Begin()
    {
        while (!enableChild.IsAssigned()) yield return Wait.Frame;
        randomChild = ((Component)enableChild!)!.Transform;
        yield return 0.05f;
        if (!ShowsOne()) ShowAnother();
    }

    /// <summary>What was drawn last shows until the next press, also on the next day.</summary>
    bool ShowsOne()
    {
        var shown = 0;
        foreach (var child in randomChild!.Children)
            if (child.LocalPosition.Y == 0) shown++;
        return shown == 1;
    }

    /// <summary>Which of them shows; -1 for none.</summary>
    public int EnableChild()
    {
        if (randomChild.Live() is not { } pictures) return -1;
        for (var i = 0; i < pictures.Children.Count; i++)
            if (pictures.Children[i].LocalPosition.Y == 0) return i;
        return -1;
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (enableChild.IsAssigned()) ShowAnother();
    }

    void ShowAnother()
    {
        if (randomChild.Live() is not { Children.Count: > 0 } pictures) return;
        foreach (var child in pictures.Children) child.LocalPosition = away;
        pictures.Children[Chance.Int(0, pictures.Children.Count)].LocalPosition = Vector3.Zero;
    }
}
