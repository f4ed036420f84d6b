/*
 * Numbers the cartridges by their position, from None at 0, so the order matters to whatever keeps
 * a number instead of a name.
 */
namespace Lockwork.Game.Catalogue;

/// <summary>A cartridge, by the name that the catalogue's texts use.</summary>
public enum AMMO_TYPE
{
    /// <summary>
    /// A name in C# can't begin with a digit, hence the leading underscore. It can't hold a point
    /// either, so an underscore stands for that as well: _7_62x39_USSR is 7.62x39.
    /// </summary>
    None, _9x19, _9x18_Ultra, _9x21_IMI, _9x23_Largo, _22_LR, _32_rimfire, _41_rimfire, _7_62x39_USSR, _5_45x39_USSR,
    /// <summary>
    /// Counting on from None, _9x39_USSR is 10 and _12_Gauge is 17. A name put in further up would
    /// shift both.
    /// </summary>
    _9x39_USSR, _14_5x114_USSR, _7_62x25_Tokarev, _9x18_Makarov, _7_62x42_SP4, _7_62x54mmR, _12_7x108_USSR, _12_Gauge,
    _16_Gauge, _20_Gauge, _28_Gauge, _410_Bore, _5_56x45_NATO, _7_62x51_NATO, _380_ACP, _45_ACP, _38_ACP, _32_ACP, _25_ACP,
    _40_44_WCF, _38_40_WCF, _32_20_WCF, _308_Winchester, _243_Winchester, _22_WMR, _30_30_Winchester, _300_Winchester_Magnum,
    _45_Colt, _38_Colt, _38_Super, _7_92x57_Mauser, _7x57_Mauser, _7_65x53_Mauser, _50_Action_Express, _41_Action_Express,
    _6mm_Creedmoor, _6_5mm_Creedmor, _223_Remington, _7mm_08_Remington, _22_Remington_Jet, _41_Remington_Magnum,
    _44_Remington_Magnum, _257_Roberts, _17_Remington_Fireball, _408_CheyTac, _357_CheyTac, _500_SW_Magnum, _500_SW_Special,
    _45_SW_Schofield, _40_SW, _357_SW_Magnum, _38_SW_Special, _44_SW_Special, _40x51mm_Grenade, _40x46mm_Grenade,
    _RPG7_Greande, _30_06_Springfield, _30_03_Springfield, _7_7x58_Arisaka, _6_5x50SR_Arisaka, _303_British, _6_5x55_SAAMI,
    _7_65x25_Borchardt, _55_Boys, _204_Ruger, _480_Ruger, _7_5x55_Swiss, _455_Webley, _7_92x33_Kurz, _7_5x54_French,
    _8x63_Swedish, _30_Carbine, _45_GAP, _4_6x30_HK, _300_Whisper, _6_25x25_CBJ, _10mm_Auto, _7_62x38_Nagant, _8x58mmR_Danish,
    _8x22_Nambu, _454_Casull, _5_7x28_FN, _357_SIG, _400_Corbon, _50_BMG, _416_Barrett, _376_Steyr, _7_65x21_Parabellum,
    /// <summary>
    /// Patrone_88 begins with a letter and so needs no underscore in front.
    /// </summary>
    _327_Federal_Magnum, _450_Bushmaster, _450_Marlin, _35_Whelen, _44_Henry, _8x50_Lebel, _9x23_Steyr, Patrone_88,
    _30_40_Krag, _35_Winchester, _38_72_Winchester, _40_72_Winchester, _405_Winchester, _6_8_Remington_SPC, _222_Remington,
    /// <summary>
    /// A name added after the last one leaves the earlier numbers as they are.
    /// </summary>
    _300_AAC_Blackout, _20x105_Solothurn, _9mm_Browning_Long, _38_Special, _8_5_Mars, _7_65x21_Mannlicher,
}
