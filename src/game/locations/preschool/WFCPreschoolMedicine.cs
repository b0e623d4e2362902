namespace Wrenfold.Custom;

/// <summary>Tells of which kind a medicine is.</summary>
public sealed class WFCPreschoolMedicine : WFBehaviour
{
    public enum MedicineType { A, B, C, D }

    public MedicineType medicineType;
}
