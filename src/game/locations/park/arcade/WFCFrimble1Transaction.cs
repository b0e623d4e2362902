/*
 * Lets an earned amount travel to its counter before it counts. Add with a place copies the
 * template as a label, glides it here, shrinks it to nothing and only then hands the amount to the
 * abstract Add. The amount rides in the label's text, so DestroyTransactionInstance has to be able
 * to read what InstantiateTransaction writes.
 */
using System.Globalization;

namespace Wrenfold.Custom;

/// <summary>A counter to which a "+1" flies from where it was earned. It counts when that arrives.</summary>
public abstract class WFCFrimble1Transaction : WFBehaviour
{
    public SceneObject? transactionTemplate;
    public Transform? transactionInstanceParent;
    public Ease easeType = Ease.Linear;

    /// <summary>Units a second.</summary>
    public float transactionSpeed = 2;
    public bool useColors;
    public Color positiveValueColor, negativeValueColor;

    public abstract void Add(int value);

    public void Add(int value, Vector3 moveFrom)
    {
        // Without a template nothing flies, and the value counts at once.
        if (InstantiateTransaction(value, moveFrom) is { } label) MoveTransaction(label);
        else Add(value);
    }

    SceneObject? InstantiateTransaction(int value, Vector3 moveFrom)
    {
        if (transactionTemplate.Live() is not { } template) return null;
        var label = template.Copy(moveFrom, default, transactionInstanceParent.Live()?.Object);
        label.NeverSaved = true;
        label.Active = true;
        if (label.FirstBelow<WorldText>() is { } text)
        {
            text.Text = (value >= 0 ? "+" : "") + value.ToString(CultureInfo.InvariantCulture);
            if (useColors) text.Color = value < 0 ? negativeValueColor : positiveValueColor;
        }
        return label;
    }

    void MoveTransaction(SceneObject label) =>
        Glide.Place(this, label, WorldPosition, speed: transactionSpeed, ease: easeType, then: () => ScaleTransaction(label));

    public void ScaleTransaction(SceneObject label) => Tweens.ScaleTo(label, new()
    {
        To = Vector3.Zero, Speed = 2 * transactionSpeed, Ease = easeType, Owner = this, Then = () => DestroyTransactionInstance(label),
    });

    public void DestroyTransactionInstance(SceneObject label)
    {
        // Trim takes the plus off, so +5 gives 5 and -3 stays -3; text that is no number counts as
        // 0. The label goes last, as its text is read here.
        Add(int.TryParse(label.FirstBelow<WorldText>()?.Text.Trim('+'), CultureInfo.InvariantCulture, out var value) ? value : 0);
        label.Remove();
    }
}
