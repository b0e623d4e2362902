/*
 * Ties each listed medicine to a solution number and reports it when the medicine meets a patient.
 * Started waits for each reference, Hear then subscribes to the one event the entry names, and all
 * three kinds of event end in HandleCure. That looks for a character above the place that was met
 * and passes its identifier on to the patients.
 */
namespace Wrenfold.Custom;

/// <summary>Knows which medicines help against what. The next exam shows whether one has.</summary>
public sealed class WFCPreschoolCures : Behaviour
{
    /// <summary>What a medicine does to somebody when it works.</summary>
    public enum DelegateType { OnSocketReceive, OnSocketEnter, OnHoverEnter }

    [Record]
    public sealed class Cure
    {
        public RComponent cure = new();
        public DelegateType subscription;
    }

    public Cure[] curesA = [], curesB = [], curesC = [], curesD = [];

    protected override void Started()
    {
        Cure[][] kinds = [curesA, curesB, curesC, curesD];
        for (var i = 0; i < kinds.Length; i++)
        {
            // A copy for each list, because the callbacks may run later and would share the loop's
            // counter. The lists get 1 for curesA up to 4 for curesD.
            var solution = i + 1;
            foreach (var cure in kinds[i]) RefWait.When(this, () => Hear(cure, solution), cure.cure);
        }
    }

    void Hear(Cure cure, int solution)
    {
        if (cure.cure.GetTarget<WFDraggableObject>() is not { } medicine) return;
        WFBehaviour.DelegateSocket atSocket = (_, socket) => HandleCure(socket, solution);
        WFBehaviour.DelegateHovering atHover = (_, hover) => HandleCure(hover, solution);
        switch (cure.subscription)
        {
            case DelegateType.OnSocketReceive:
                Things.Hear(this, medicine, come: atSocket);
                break;
            case DelegateType.OnSocketEnter:
                Things.Hear(this, medicine, enter: atSocket);
                break;
            case DelegateType.OnHoverEnter:
                // The same delegate is added and later taken off; a second lambda with the same
                // body would not match it.
                medicine.OnOverHoverEnter += atHover;
                AtEnd(() => medicine.OnOverHoverEnter -= atHover);
                break;
        }
    }

    static void HandleCure(WFBehaviour place, int solution)
    {
        if (place.Object.FirstAbove<WFECharacterController>() is { } patient && WFUtilities.GetIdentifier(patient) is { } identifier)
            WFCPreschoolPatients.Instance?.TryCurePatient(identifier.ID, solution);
    }
}
