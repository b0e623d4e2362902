namespace Wrenfold.Custom.FarmHouse;

/// <summary>A chick just hatched. It eats whatever it is given, and is grown up and gone by the next day.</summary>
public sealed class WFCFarmHouseChicken : WFBehaviour
{
    [Unsaved] public WFSocket? foodSocket;
    public WFDraggableObject? selfDraggable;

    protected override void Started()
    {
        Sockets.Hear(this, foodSocket = Object.FirstOwn<WFSocket>(), Eat);
        // One that waits for its egg is out of play already.
        SaveCare.Of(this).Settle(() =>
        {
            if (Object.Active) Object.First<WFDraggableObject>()?.DestroyMe();
        });
    }

    static void Eat(object sender, WFDraggableObject food) => food.DestroyMe();
}
