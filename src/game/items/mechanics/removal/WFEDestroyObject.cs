namespace Wrenfold.Extensions;

/// <summary>A thing that is taken out of play once and for all, instead of coming back.</summary>
public sealed class WFEDestroyObject : WFBehaviour
{
    protected override void Started()
    {
        foreach (var part in Object.All<WFBehaviour>()) part.OnDestroyEvent += Delete;
    }

    void Delete(object sender) => Object.Remove();
}
