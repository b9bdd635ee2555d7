namespace Vorn.Tiel.Rules;

using Vorn.Table;

/// <summary>Rewards that are worth more from arena to arena.</summary>
public static class ArenaRewards
{
    /// <summary>The item that a reward is worth in an arena; 0 for none.</summary>
    public static int GetItem(this TableReward table, int idReward, int arena) =>
        table.GetValue(idReward, false) is not { } row
            ? 0
            : arena switch
            {
                0 => row.id_item_00,
                1 => row.id_item_01,
                2 => row.id_item_02,
                3 => row.id_item_03,
                4 => row.id_item_04,
                5 => row.id_item_05,
                6 => row.id_item_06,
                7 => row.id_item_07,
                8 => row.id_item_08,
                9 => row.id_item_09,
                10 => row.id_item_10,
                11 => row.id_item_11,
                12 => row.id_item_12,
                13 => row.id_item_13,
                _ => 0,
            };
}
