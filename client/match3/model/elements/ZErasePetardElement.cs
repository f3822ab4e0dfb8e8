using System.Collections.Generic;
using System.Globalization;
using System.Linq;

namespace Cinderhold;

/// <summary>A box with two buttons for each of four colors. It clears the whole board when all buttons are pressed.</summary>
public sealed class ZErasePetardElement : ZEraseElement
{
    public const int ColumnNum = 4;
    public const int RowNum = 2;

    public static readonly ZEraseElementColor[] ElementColorArray =
        [ZEraseElementColor.Red, ZEraseElementColor.Green, ZEraseElementColor.Blue, ZEraseElementColor.Yellow];

    public sealed class PetardButtonData
    {
        public int Row;
        public int Column;
        public ZEraseElementColor Color;
        public bool IsPressed;
    }

    private readonly PetardButtonData[][] _petardBtnDatas = new PetardButtonData[ColumnNum][];
    private readonly Dictionary<ZEraseElementColor, List<PetardButtonData>> unPressedPetardBtnDataDic = [];

    public ZErasePetardElement(ZElementName elementName, string? eleParam, ZCellShape shape)
        : base(elementName, eleParam, shape)
    {
        _param = cfg.Level.ToString(CultureInfo.InvariantCulture);
        for (int column = 0; column < ColumnNum; column++)
        {
            var color = ElementColorArray[column];
            _petardBtnDatas[column] =
                [.. Enumerable.Range(0, RowNum).Select(row => new PetardButtonData { Row = row, Column = column, Color = color })];
            unPressedPetardBtnDataDic[color] = [.. _petardBtnDatas[column]];
        }
    }

    public bool GetPetardButtonState(int column, int row) => _petardBtnDatas[column][row].IsPressed;

    public int GetUnPressedBtnCount() => unPressedPetardBtnDataDic.Values.Sum(buttons => buttons.Count);

    /// <summary>Handles a piece that was cleared next to the box: presses the next button of its color, if one is left.</summary>
    public PetardButtonData? OnCommonErase(ZEraseElementColor color) =>
        unPressedPetardBtnDataDic.TryGetValue(color, out var buttons) && buttons.Count > 0 ? Press(buttons[0]) : null;

    /// <summary>Handles a blast: presses any button, beginning with the first row.</summary>
    public PetardButtonData? OnSpecialErase()
    {
        for (int row = 0; row < RowNum; row++)
        {
            PetardButtonData[] candidates =
                [.. _petardBtnDatas.Select(column => column[row]).Where(button => !button.IsPressed)];
            if (candidates.Length > 0) return Press(ZEraseRandom.RandomElement(candidates));
        }
        return null;
    }

    private PetardButtonData Press(PetardButtonData button)
    {
        button.IsPressed = true;
        unPressedPetardBtnDataDic[button.Color].Remove(button);
        return button;
    }
}
