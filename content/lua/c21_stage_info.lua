-- The card of a stage, with the button that enters it.

Class("UIStageInfoLua", View)

-- What a star is given for, in words.
local goals = {
  Pass = "通过这一关", HPAbove = "结束时生命不低于 %d%%", TimeBelow = "在 %d 秒内通过", BeHitLessThan = "被击中少于 %d 次", PlayerMaxCombo = "打出 %d 连击",
  KillCount = "击碎 %d 个敌人", UltimateCount = "用 %d 次大招", SummonCount = "召唤 %d 次", HitHighCount = "把敌人打上天 %d 次",
}
function GoalText(row, n)
  local name, arg = row["cond_func_" .. n], tonumber(row["cond_arg_" .. n]) or 0
  if name == "HPAbove" then arg = arg // 100 end           -- kept in ten thousandths
  return string.format(goals[name] or name, arg)
end

function UIStageInfoLua:OnShow(fps)
  self.info:ShowScene(StageRow)
  self.csGoals:SetState(Stars(StageRow.idx))
  for n = 1, 3 do self["goal" .. n].Text = GoalText(StageRow, n) end
end

function UIStageInfoLua:OnClickEnter()
  if self.checker:CheckEnterScene(StageRow, 1) then Send.ReqChangeScene(StageRow.idx, nil) end
end
